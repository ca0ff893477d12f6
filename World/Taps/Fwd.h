/*
 * Declares the classes around taps by name, so that headers can refer to them without including
 * their definitions.
 */
#pragma once

#include "World/Core/Fwd.h"

namespace Nimb::Framework {

class WorldEffectSettings;

}

namespace Nimb::Game {

class AfterTapHandlerChain;
class CellTapHandlerChain;
class CustomTapHandlerChain;
class EmptySpaceTapHandlerChain;
class GestureProvider;
class PipoTapHandlerChain;
class Raycaster2D;
class Raycaster3D;
class SegmentTapHandlerChain;
class SiteGroupTapHandlerChain;
class SiteTapHandlerChain;
class TapEventIgnoreFlag;
class TapEventMaskProvider;
struct PipoTapResult;
struct RaycastHit;
/* The underlying type has to match the one in the definition. */
enum class RaycastMask : std::uint32_t;

}
