#pragma once

namespace Nimb::Engine {

// How long the owner of native memory means to keep it. The memory frees itself either way.
enum class Allocator { Invalid, None, Temp, TempJob, Persistent };

enum class NativeArrayOptions { UninitializedMemory, ClearMemory };

// Throws an ArgumentException for Invalid and None.
void CheckAllocator(Allocator allocator);
void CheckLength(int length);

}
