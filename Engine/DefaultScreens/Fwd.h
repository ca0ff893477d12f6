/*
 * Names the types of the default screens for headers that need no full definitions.
 */
#pragma once

#include "Engine/Animation/Fwd.h"
#include "Engine/Assets/Fwd.h"
#include "Engine/Interface/Fwd.h"
#include "Engine/Timelines/Fwd.h"

namespace Nimb::Engine {

class ScreenCloser;
class TabPages;
struct States;
enum class ScreenKind;
struct PartLook;
struct PartPlan;
struct ScreenEntry;

}
