#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

// An effect that takes the place of a collecting book for as long as it plays.
class CollectingBookUnlockToast : public Component {
public:
    // Called by its own animation.
    void DestroySelf();

    // Where there is no such book, it goes at once.
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<CollectingBookUnlockToast>& record);

private:
    // Under which the book is registered.
    std::string _collectingBookId;
    Framework::SceneObjectRegistry* _sceneObjectRegistry = nullptr;
    Framework::SceneObjectModder* _sceneObjectModder = nullptr;
    bool _initialized = false;
};

}
