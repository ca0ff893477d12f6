/*
 * Declares the entity types by name, so that headers which only point or refer to them need not
 * include their definitions.
 */
#pragma once

#include "Engine/Core/Fwd.h"
#include "Engine/Injection/Fwd.h"
#include "Engine/Jobs/Fwd.h"
#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

class Archetype;
class Chunk;
class ComponentSystem;
class EntityManager;
class EntityQuery;
class SystemGroup;
class World;
struct ComponentType;
struct Entity;
struct EntityQueryDescription;
struct RenderMesh;

template <class T>
class ComponentLookup;

}
