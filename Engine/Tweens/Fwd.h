/*
 * Lets headers name the tween types without including their definitions.
 */
#pragma once

#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

class Sequence;
class Tween;
class TweenAnimation;
enum class Ease;

}
