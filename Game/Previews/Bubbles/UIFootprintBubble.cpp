/*
 * Sends a visit to the village's owner when tapped, and tells the outcome by an event or an alert.
 * An effect from a pool follows in both cases, at the place of the bubble. Initialize must come
 * before the tap, as the request takes the owner from it.
 */
#include "Game/Previews/Bubbles/UIFootprintBubble.h"

#include "Base/Scenes/SceneObjectPoolManager.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Gains/EffectPools.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SocialApi.h"

namespace Nimb::Game {

namespace {

// No effect is longer.
constexpr std::chrono::seconds effectLength(7);

const RegisterComponent<UIFootprintBubble> registeredUIFootprintBubble;

}

void UIFootprintBubble::HandleClickLike() {
    // It cannot be tapped twice.
    Owner().SetActive(false);
    VisitAsync();
}

Task<> UIFootprintBubble::VisitAsync() {
    const auto [answer, commits] = co_await CommitAsync(*_transactor, _socialApi->VisitHomeAsync(_villageOwnerMid));
    if (answer.Success()) {
        _gameEventBus->OnFootprintComplete(_villageOwnerMid);
    } else {
        _alert->Pop(VisitHomeTextKeys::AlreadyVisit);
    }
    // The bubble may have been destroyed during the request, and the effect needs its transform.
    if (IsAlive()) co_await ShowEffectAsync(_globalEffects->FootprintCompleteWorldEffectPool);
}

Task<> UIFootprintBubble::ShowEffectAsync(EffectPool pool) {
    auto& effect = pool.Borrow(nullptr);
    effect.GetTransform().SetPosition(GetTransform().Position());
    // Not awaited: the effect goes back after seven seconds on its own, while this task ends after
    // the effect's own, separate delay.
    SceneObjectPoolUtils::ReturnToPoolAsync(pool, Handle(&effect), effectLength);
    co_await Delay(effect.Delay);
}

void UIFootprintBubble::Describe(ComponentRecord<UIFootprintBubble>& record) {
    using Self = UIFootprintBubble;
    record.Injects<&Self::_socialApi, &Self::_alert, &Self::_gameEventBus, &Self::_transactor, &Self::_globalEffects>();
    record.Operations<&Self::HandleClickLike>();
}

}
