package zuvi

import com.facebook.react.modules.network.OkHttpClientFactory
import com.facebook.react.modules.network.OkHttpClientProvider
import java.util.concurrent.TimeUnit
import okhttp3.ConnectionPool
import okhttp3.Dispatcher
import okhttp3.Interceptor
import okhttp3.OkHttpClient
import okhttp3.RequestBody
import okhttp3.Response
import okio.BufferedSink

/**
 * Creates the HTTP clients below `fetch`. React Native's own would send a payment again by themselves when its answer is
 * lost, and keep the answers to reads in a cache on the disk.
 */
object HttpClient : OkHttpClientFactory {
  override fun createNewNetworkModuleClient(): OkHttpClient =
    OkHttpClientProvider.createClientBuilder()
      // What is not repeated must not meet a connection that the server has closed. Few close one within 5 seconds.
      .connectionPool(ConnectionPool(5, 4, TimeUnit.SECONDS))
      // A connection that dies without a word would otherwise be taken again by each call, to wait until its timeout.
      .pingInterval(5, TimeUnit.SECONDS)
      // Then the server's next address is tried: over IPv4, for example, where IPv6 is broken.
      .connectTimeout(10, TimeUnit.SECONDS)
      // Home sends more than the default of 5 at once.
      .dispatcher(Dispatcher().apply { maxRequestsPerHost = 32 })
      .addInterceptor(SendBodiesOnce)
      .build()
}

/** OkHttp repeats any request but one with a one-shot body. `retryOnConnectionFailure(false)` would fail reads too. */
private object SendBodiesOnce : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val request = chain.request()
    val body = request.body ?: return chain.proceed(request)
    return chain.proceed(request.newBuilder().method(request.method, OneShotBody(body)).build())
  }
}

private class OneShotBody(private val body: RequestBody) : RequestBody() {
  override fun contentType() = body.contentType()

  override fun contentLength() = body.contentLength()

  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)

  override fun isOneShot() = true
}
