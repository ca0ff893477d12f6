/*
 * Finds which of the three 64-bit fields holds a chunk's bit, refusing indices from 192 up.
 */
#include "Base/Geometry/Site.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

std::size_t SiteChunkBitField::FieldOf(int index) {
    if (index >= 192) throw IndexOutOfRangeException("주어진 인덱스가 범위를 초과했습니다: " + std::to_string(index));
    return index < 64 ? 0 : static_cast<std::size_t>(index / 64);
}

}
