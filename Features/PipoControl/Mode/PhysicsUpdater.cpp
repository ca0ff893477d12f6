/*
 * Moves the physics simulation on by one step in each fixed update.
 */
#include "Features/PipoControl/Mode/PhysicsUpdater.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Physics/Physics.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PhysicsUpdater> registeredPhysicsUpdater;
}

void PhysicsUpdater::OnFixedUpdate() { Physics::Simulate(); }

}
