/*
 * Declares the physics types by name alone, so that headers can refer to them without including
 * Bullet or each other.
 */
#pragma once

#include "Engine/Objects/Fwd.h"
#include "Engine/Rendering/Fwd.h"

namespace Nimb::Engine {

class BoxCollider;
class CharacterMotor;
class Collider;
class CollisionBody;
class CollisionShape;
class KinematicBody;
class MeshCollider;
class TriangleShape;
struct Collision;
struct ICollisionListener;
struct IMotorHitListener;
struct ITriggerListener;
struct QueryFilter;
struct RaycastHit;

}
