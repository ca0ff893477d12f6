/*
 * Declares the object types by name, so that headers using them by pointer or reference need not
 * include their definitions.
 */
#pragma once

#include "Engine/Core/Fwd.h"
#include "Engine/Injection/Fwd.h"
#include "Engine/Records/Fwd.h"
#include "Engine/Tasks/Fwd.h"

namespace Nimb::Engine {

class Asset;
class Component;
class EngineObject;
class EventList;
class RectTransform;
class Routine;
class Scene;
class SceneObject;
class Transform;
struct ComponentClass;

template <class T>
class ComponentRecord;

}
