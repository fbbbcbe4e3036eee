VariableCountDownSimpleSkin { }
