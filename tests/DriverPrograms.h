// What a driver in software compiles while it draws.
#pragma once

// How many pieces so far. It stays 0 with drivers that don't use the known compiler.
int CompiledByDriver();
