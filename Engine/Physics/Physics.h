#pragma once

#include <optional>
#include <span>

#include "Engine/Core/Rotation.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Physics/Fwd.h"

namespace Nimb::Engine {

enum class Triggers { Included, Ignored };

constexpr int LayerMask(int layer) { return 1 << layer; }
inline constexpr int AllLayers = -1;
inline constexpr int RaycastLayers = ~LayerMask(IgnoreRaycastLayer);

// Which colliders a query looks at.
struct QueryFilter {
    int Layers = RaycastLayers;
    Engine::Triggers Triggers = Triggers::Included;
    // What asks, so that it does not find itself.
    const Engine::Collider* Except = nullptr;
};

// Valid while the collider lives; not for keeping.
struct RaycastHit {
    Engine::Collider* Collider = nullptr;
    Vector3 Point;
    // Away from the collider.
    Vector3 Normal;
    float Distance = 0;
};

// Questions about the colliders of the scene, as they stand at the moment of the call. What a ray or sweep starts in is
// not found by it. Those with room for several hits return how many they found, in no particular order.
namespace Physics {

std::optional<RaycastHit> Raycast(const Ray& ray, float distance, const QueryFilter& filter = {});
int RaycastAll(const Ray& ray, float distance, std::span<RaycastHit> hits, const QueryFilter& filter = {});
bool Linecast(Vector3 from, Vector3 to, const QueryFilter& filter = {});

std::optional<RaycastHit> SphereCast(const Ray& ray, float radius, float distance, const QueryFilter& filter = {});
int SphereCastAll(const Ray& ray, float radius, float distance, std::span<RaycastHit> hits,
                  const QueryFilter& filter = {});
// Bottom and top are the middles of the round ends.
std::optional<RaycastHit> CapsuleCast(Vector3 bottom, Vector3 top, float radius, Vector3 direction, float distance,
                                      const QueryFilter& filter = {});

bool OverlapsSphere(Vector3 center, float radius, const QueryFilter& filter = {});
int OverlapSphere(Vector3 center, float radius, std::span<Collider*> found, const QueryFilter& filter = {});
bool OverlapsBox(Vector3 center, Vector3 halfSize, Quaternion rotation, const QueryFilter& filter = {});
int OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, std::span<Collider*> found,
               const QueryFilter& filter = {});

// One step: moves the kinematic bodies to their targets and tells of new contacts. It runs only while a mode calls it.
void Simulate();

}

}
