/*
 * Shows an alert for an ignored press only when the BackButton feature is locked; for other
 * reasons it stays silent.
 */
#include "Framework/System/BackKey/BackKeyIgnoreHandler.h"

#include "Base/Types/FeatureType.h"
#include "Base/Types/PlayerKeys.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/IFeatureLock.h"

namespace Nimb::Framework {

void BackKeyIgnoreHandler::Handle() {
    if (!_featureLock.IsLocked(FeatureType::BackButton)) return;
    _alert.Pop(TextKey("$client.RoamingMode.NoticeFeatureLockBackButton"));
}

}
