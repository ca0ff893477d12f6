/*
 * Lets the player leave a footprint with one tap on a bubble that is pinned over the village.
 * Initialize names the owner and the place, HandleClick hides the bubble and starts the request,
 * and a success is announced on the event bus and celebrated with an effect. A failure ends in an
 * alert, and the bubble stays hidden.
 */
#include "Features/Showcase/Rating/Visit/UICityRatingFootprintBubblePresenter.h"

#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SocialApi.h"

namespace Nimb::Game {

// Comes before the first late update, which works with the pin that is set up here.
void UICityRatingFootprintBubblePresenter::Initialize(Mid villageOwnerMid, Vector3 targetWorldPos) {
    _villageOwnerMid = std::move(villageOwnerMid);
    _pinLockInScreen.Initialize(*_worldCamera, *_uiCamera, GetTransform(), _iconGo->GetTransform(), targetWorldPos,
                                _outsideScale);
}

void UICityRatingFootprintBubblePresenter::HandleClick() {
    // One tap is all it takes.
    Owner().SetActive(false);
    // Not awaited: the visit goes on while the bubble is already hidden.
    VisitAsync();
}

Task<> UICityRatingFootprintBubblePresenter::VisitAsync() {
    const auto [answer, commits] =
        co_await IfAlive(*this, CommitAsync(*_transactor, _socialApi->VisitHomeAsync(_villageOwnerMid)));
    if (answer.Failed()) co_return _alert->Pop(VisitHomeTextKeys::AlreadyVisit);
    _gameEventBus->OnFootprintComplete(_villageOwnerMid);
    // The effect starts where the icon was. Its transform still has a position although the bubble
    // is inactive.
    const Vector3 place = _iconGo->GetTransform().Position();
    _gainEffectPlayer->Play(GainEffectType::FootPrint, {place.x, place.y}, 1, 1);
}

void UICityRatingFootprintBubblePresenter::Describe(ComponentRecord<UICityRatingFootprintBubblePresenter>& record) {
    using Self = UICityRatingFootprintBubblePresenter;
    record.Fields<&Self::_iconGo, &Self::_outsideScale>();
    record.Injects<&Self::_worldCamera, &Self::_uiCamera, &Self::_socialApi, &Self::_transactor, &Self::_gameEventBus,
                   &Self::_alert, &Self::_gainEffectPlayer>();
    record.Operations<&Self::HandleClick>();
}

namespace {
const RegisterComponent<UICityRatingFootprintBubblePresenter> registeredUICityRatingFootprintBubblePresenter;
}

}
