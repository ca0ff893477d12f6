/*
 * Keeps a wanted position until the next physics step and then puts the object there; of several
 * requests between two steps the last one counts.
 */
#include "Engine/Physics/KinematicBody.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Movers.h"
#include "Engine/Physics/Physics.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<KinematicBody> registeredKinematicBody;
}

void KinematicBody::OnEnable() { Movers::Instance().Add(*this); }
void KinematicBody::OnDisable() { Movers::Instance().Remove(*this); }

void KinematicBody::Step() {
    if (_position) GetTransform().SetPosition(*_position);
    _position.reset();
}

}
