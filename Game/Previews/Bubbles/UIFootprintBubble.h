#pragma once

#include "Base/Scenes/SceneObjectPool.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Tasks/Task.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Lets the player leave a footprint in the village over which it floats. One tap is all it takes.
class UIFootprintBubble : public Component {
public:
    using EffectPool = SceneObjectPool<Framework::EffectNextWaitDelayValueBehaviour>;

    void Initialize(Mid villageOwnerMid) { _villageOwnerMid = std::move(villageOwnerMid); }
    void HandleClickLike();
    // Ends when the next effect may begin.
    Task<> ShowEffectAsync(EffectPool pool);

    static void Describe(ComponentRecord<UIFootprintBubble>& record);

private:
    Task<> VisitAsync();

    Mid _villageOwnerMid;
    Network::ISocialApi* _socialApi = nullptr;
    Framework::Alert* _alert = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    Transactor* _transactor = nullptr;
    GlobalEffectPoolCollection* _globalEffects = nullptr;
};

}
