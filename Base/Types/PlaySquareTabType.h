#pragma once

namespace Nimb::Base {

// The tabs of the square where players meet to play.
enum class PlaySquareTabType { Room, Map };

}
