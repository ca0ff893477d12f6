/*
 * Keeps pins at their places on the map and answers taps on them. Both kinds are placed again in
 * each late update, since what the map camera shows can move even when the target stands still. A
 * UIVillageMapPin follows a living transform, while a taxi pin has a fixed position and passes its
 * index to a callback.
 */
#include "Features/PipoControl/Maps/UIVillageMapPins.h"

#include "Features/PipoControl/Maps/MapPlaces.h"
#include "Framework/System/IAlert.h"
#include "Framework/Widgets/Tooltips/UICommonTooltipOpener.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVillageMapPin> registeredUIVillageMapPin;
const RegisterComponent<UIVillageMapDroneTaxiPin> registeredUIVillageMapDroneTaxiPin;
}

void UIVillageMapPin::LoadContents_ToolTip(Transform& target, TextKey title, TextKey description,
                                           std::function<void()> onClickTooltip) {
    _target = target;
    _tooltipTitle = std::move(title);
    _tooltipDesc = std::move(description);
    _onClickTooltip = std::move(onClickTooltip);
}

void UIVillageMapPin::LoadContents_Alert(Transform& target, TextKey message) {
    _target = target;
    _alertMessage = std::move(message);
}

void UIVillageMapPin::OnClick() {
    // The order matters: a message goes before the tooltip, and a pin with neither does nothing.
    if (!_alertMessage.IsNullOrEmpty()) return _alert->Pop(_alertMessage);
    if (_tooltipTitle.IsNullOrEmpty()) return;
    if (_onClickTooltip) return _tooltips->Open(*_tooltipTarget, _tooltipTitle, _tooltipDesc, _onClickTooltip);
    _tooltips->Open(*_tooltipTarget, _tooltipTitle, _tooltipDesc);
}

void UIVillageMapPin::OnLateUpdate() {
    // Empty before the contents are loaded and after the target is gone. The pin then stays where
    // it was.
    if (!_target) return;
    MapPlaces::PlacePin(GetTransform(), _target->Position(), *_cameras);
    if (_rotatedTransform) _rotatedTransform->SetLocalEulerAngles({0, 0, MapPlaces::HeadingOnMap(*_target)});
}

void UIVillageMapPin::Describe(ComponentRecord<UIVillageMapPin>& record) {
    using Self = UIVillageMapPin;
    record.Fields<&Self::_rotatedTransform, &Self::_tooltipTarget>();
    record.Operations<&Self::OnClick>();
    record.Injects<&Self::_cameras, &Self::_tooltips, &Self::_alert>();
}

void UIVillageMapDroneTaxiPin::LoadContents(std::function<void(int)> onClick, int index, const XZ& position) {
    // The callback must not be empty, as OnClick calls it without a check.
    _onClick = std::move(onClick);
    _index = index;
    _targetPosition = position;
}

// The stop has no height of its own, so it is placed at height 0.
void UIVillageMapDroneTaxiPin::OnLateUpdate() { MapPlaces::PlacePin(GetTransform(), _targetPosition.X0Z(), *_cameras); }

void UIVillageMapDroneTaxiPin::Describe(ComponentRecord<UIVillageMapDroneTaxiPin>& record) {
    using Self = UIVillageMapDroneTaxiPin;
    record.Fields<&Self::TooltipTarget, &Self::_simpleFSMController>();
    record.Operations<&Self::OnClick>();
    record.Injects<&Self::_cameras>();
}

}
