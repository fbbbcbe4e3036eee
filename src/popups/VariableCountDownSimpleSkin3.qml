/* The application never reaches it. */
VariableCountDownSimpleSkin { }
