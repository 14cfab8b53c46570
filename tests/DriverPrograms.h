// Counts what a software graphics driver compiles while it draws.
#pragma once

// The number of pieces compiled so far. It stays 0 if the driver doesn't compile with LLVM.
int CompiledByDriver();
