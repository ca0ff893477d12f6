/*
 * Turns away unusable allocators and negative lengths by throwing.
 */
#include "Engine/Jobs/Allocator.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

void CheckAllocator(Allocator allocator) {
    // Relies on Invalid and None standing before Temp in the enum.
    if (allocator < Allocator::Temp) throw ArgumentException("Allocator must be Temp, TempJob or Persistent");
}

void CheckLength(int length) {
    if (length < 0) throw ArgumentOutOfRangeException("Length must be >= 0");
}

}
