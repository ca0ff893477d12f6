#pragma once

#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

class Camera;
class EventSystem;
class Raycaster;
struct PointerEventData;
struct RaycastResult;

}
