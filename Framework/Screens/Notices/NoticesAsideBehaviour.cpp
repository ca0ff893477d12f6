/*
 * Widens the right padding of the notice layer's layout group while the component is enabled and
 * takes the same distance off again when it is disabled, so that several such cards add up.
 */
#include "Framework/Screens/Notices/NoticesAsideBehaviour.h"

#include "Framework/System/UILayerManager.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<NoticesAsideBehaviour> registeredNoticesAsideBehaviour;
}

void NoticesAsideBehaviour::OnEnable() {
    _notices = (*_layers)[UILayerType::Notice].GetComponent<VerticalLayoutGroup>();
    if (_notices) _notices->Padding.Right += _distance;
}

void NoticesAsideBehaviour::OnDisable() {
    if (_notices) _notices->Padding.Right -= _distance;
}

void NoticesAsideBehaviour::Describe(ComponentRecord<NoticesAsideBehaviour>& record) {
    record.Fields<&NoticesAsideBehaviour::_distance>();
    record.Injects<&NoticesAsideBehaviour::_layers>();
}

}
