#pragma once

namespace Nimb::Data {

// Blocks with a grade are special: players win them. All others are normal.
enum class BlockGrade { Normal = -1, S = 1, A, B, C };

}
