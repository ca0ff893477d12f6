#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Game {

// A popup that tells new players something by itself, from the moment when it opens.
class DialogueEventPresenter : public Component {
public:
    virtual Task<> Play() = 0;
    void OnStart() override { Play(); }
};

}
