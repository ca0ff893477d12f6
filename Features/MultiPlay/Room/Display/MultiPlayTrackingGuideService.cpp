/*
 * Points the guide at an object of the map as soon as the storage knows it. A new target or a
 * dismissal cancels the search before it.
 */
#include "Features/MultiPlay/Room/Display/MultiPlayTrackingGuideService.h"

#include "Engine/Rendering/Sprite.h"
#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/PipoControl/Guide/TrackingGuideModel.h"

namespace Nimb::Game {

void MultiPlayTrackingGuideService::SetTrackingGuide(int sceneIndex, int instanceId) {
    // Otherwise the earlier search could still set its target over the new one. The new search
    // needs a fresh source, as the old one stays cancelled.
    _search.Cancel();
    _search = {};
    SearchAsync(sceneIndex, instanceId, _search.Token());
}

void MultiPlayTrackingGuideService::DismissTrackingGuide() {
    // Cancelled first, so that a pending search does not bring the guide back.
    _search.Cancel();
    _trackingGuideModel.Dismiss();
}

Task<> MultiPlayTrackingGuideService::SearchAsync(int sceneIndex, int instanceId, CancellationToken token) {
    const auto find = [=, this] {
        return _stockInstanceStorage.TryGetStockInstance(sceneIndex, PlayInstanceKey(instanceId));
    };
    co_await WaitUntil(find, token);
    _trackingGuideModel.SetTarget({_trackingGuideSprite, find()->GetTransform()});
}

}
