#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Physics/Contacts.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Game {

// A little more than the body of a character, so that it also notices what the body cannot get into.
class MultiPlayMypoColliderBehaviour : public Component, public ITriggerListener {
public:
    Event<Collider&> OnTriggerEnterEvent, OnTriggerExitEvent;

    void OnTriggerEnter(Collider& other) override { OnTriggerEnterEvent(other); }
    void OnTriggerExit(Collider& other) override { OnTriggerExitEvent(other); }
};

}
