/*
 * Names the input types for headers that need only pointers or references.
 */
#pragma once

#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

class Camera;
class EventSystem;
class Gesture;
class Raycaster;
class TouchLayer;
class TouchManager;
struct FingerEvent;
struct PointerEventData;
struct RaycastResult;
struct TouchPointer;

}
