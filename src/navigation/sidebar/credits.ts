/** The paragraphs of LICENSES.txt. A test keeps the two alike. */
export const CREDITS = [
  'Pictures based on Fluent Emoji, Copyright (c) Microsoft Corporation, MIT License. Recoloured.',
  'MIT License',
  'Permission is hereby granted, free of charge, to any person obtaining a copy of this software and associated ' +
    'documentation files (the "Software"), to deal in the Software without restriction, including without ' +
    'limitation the rights to use, copy, modify, merge, publish, distribute, sublicense, and/or sell copies of ' +
    'the Software, and to permit persons to whom the Software is furnished to do so, subject to the following ' +
    'conditions:',
  'The above copyright notice and this permission notice shall be included in all copies or substantial ' +
    'portions of the Software.',
  'THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT ' +
    'LIMITED TO THE WARRANTIES OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO ' +
    'EVENT SHALL THE AUTHORS OR COPYRIGHT HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER IN ' +
    'AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING FROM, OUT OF OR IN CONNECTION WITH THE SOFTWARE OR THE USE ' +
    'OR OTHER DEALINGS IN THE SOFTWARE.',
  'The fonts Instrument Sans and Inter are under the SIL Open Font License 1.1; its text comes with their ' +
    'packages (@expo-google-fonts/instrument-sans, @expo-google-fonts/inter).',
  'Short names of emoji come from emoji-datasource, Copyright (c) 2013 Cal Henderson, MIT License.',
  'Names of shops and services belong to their owners, who are not connected with Zuvi.',
]
