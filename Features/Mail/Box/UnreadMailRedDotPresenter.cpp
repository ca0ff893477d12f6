/*
 * Shows one of two badges for the unread mail status, and neither of them for None.
 */
#include "Features/Mail/Box/UnreadMailRedDotPresenter.h"

namespace Nimb::Game {

void UnreadMailRedDotPresenter::OnStart() {
    // The subscription is kept in _status, because the handler captures this and OnDestroy has to
    // end it.
    _status = _unreadMailStatusProvider->Status().Subscribe([this](const UnreadMailType& status) {
        _rewardBadge->SetActive(status == UnreadMailType::Reward);
        _advertisementBadge->SetActive(status == UnreadMailType::Advertise);
    });
}

void UnreadMailRedDotPresenter::Describe(ComponentRecord<UnreadMailRedDotPresenter>& record) {
    using Self = UnreadMailRedDotPresenter;
    record.Fields<&Self::_rewardBadge, &Self::_advertisementBadge>();
    record.Injects<&Self::_unreadMailStatusProvider>();
}

namespace {
const RegisterComponent<UnreadMailRedDotPresenter> registeredUnreadMailRedDotPresenter;
}

}
