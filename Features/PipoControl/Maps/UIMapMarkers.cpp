/*
 * Keeps one pin object for each marker and places the pins anew in every late update. The base
 * class owns the pins and follows the changes of the marker list, while the two derived classes
 * decide how a pin is filled and where it stands. Pins are keyed by the address of their marker,
 * so a marker must keep its address as long as it is listed, as elements of a std::list do.
 */
#include "Features/PipoControl/Maps/UIMapMarkers.h"

#include <algorithm>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/Templates.h"
#include "Features/PipoControl/Maps/MapPlaces.h"
#include "Features/PipoControl/Maps/UIVillageMapPins.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Things/MapMarkers.h"
#include "Framework/Screens/Panels/PanelExits.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIRoundMapMarkers> registeredUIRoundMapMarkers;
const RegisterComponent<UIVillageMapMarkers> registeredUIVillageMapMarkers;

}

void UIMapMarkers::OnStart() {
    _changes = _markers->OnChanged.Subscribe([this] { Refresh(); });
    Refresh();
}

void UIMapMarkers::Refresh() {
    const std::list<MapMarker>& markers = _markers->All();
    // A marker that has gone may already be destroyed, so its key is only compared here and never
    // read through.
    std::erase_if(_pins, [&](const auto& pin) {
        const bool isGone = std::ranges::none_of(markers, [&](const MapMarker& each) { return &each == pin.first; });
        if (isGone) Destroy(pin.second.Get());
        return isGone;
    });
    for (const MapMarker& marker : markers) {
        // Fill runs once for each pin. Later changes to the title or target of the same marker are
        // not copied into it.
        if (_pins.contains(&marker)) continue;
        const auto* original = AssetCatalog::Instance().Load<SceneObject>(marker.Pin);
        // The catalog has logged what is wrong with it.
        if (!original) continue;
        SceneObject& pin = Templates::Instantiate(*original, &GetTransform(), *_container);
        Fill(pin, marker);
        _pins.emplace(&marker, pin);
    }
}

void UIMapMarkers::OnLateUpdate() {
    // Here the key is read through, so Refresh must have dropped the pins of removed markers
    // before this runs. A marker without a target has its pin hidden, and Place is not called for
    // it.
    for (const auto& [marker, pin] : _pins) {
        if (pin) pin->SetActive(marker->Target && Place(pin->GetRectTransform(), marker->Target->Position()));
    }
}

SceneObject* UIMapMarkers::PinOf(const MapMarker& marker) const {
    const auto found = _pins.find(&marker);
    return found == _pins.end() ? nullptr : found->second.Get();
}

void UIMapMarkers::Describe(ComponentRecord<UIMapMarkers>& record) {
    using Self = UIMapMarkers;
    record.Injects<&Self::_markers, &Self::_container>();
}

void UIRoundMapMarkers::Fill(SceneObject& pin, const MapMarker&) const {
    // The pin gets no contents here, so a UIVillageMapPin on it has no target and leaves the
    // placing to Place.
    constexpr float size = 0.65f;
    pin.GetTransform().SetLocalScale(Vector3::One * size);
}

bool UIRoundMapMarkers::Place(RectTransform& pin, Vector3 target) const {
    const Transform* character = _character->GetTransform();
    if (!character) return false;
    // Character minus target, because the map is turned by half a circle. With a scale of 2, a
    // target 3 metres further along x stands at -6.
    const Vector3 way = character->Position() - target;
    const Vector2 place = Vector2{way.x, way.z} * _scale;
    pin.SetAnchoredPosition(place);
    return place.Length() < _radius;
}

void UIRoundMapMarkers::Describe(ComponentRecord<UIRoundMapMarkers>& record) {
    using Self = UIRoundMapMarkers;
    record.Extends<UIMapMarkers>();
    record.Fields<&Self::_scale, &Self::_radius>();
    record.Injects<&Self::_character>();
}

void UIVillageMapMarkers::Fill(SceneObject& pin, const MapMarker& marker) const {
    auto* tapped = pin.GetComponent<UIVillageMapPin>();
    if (!tapped || !marker.Target) return;
    // An alert wins over a tooltip, whose title, description and action are then left out.
    if (!marker.Alert.IsNullOrEmpty()) return tapped->LoadContents_Alert(*marker.Target, marker.Alert);
    std::function<void()> leave;
    if (marker.OnClickTooltip) {
        // The action is copied, so it works even after the marker is gone. It runs before the map
        // closes, and the handle covers a map that the action itself has closed.
        leave = [map = Handle(_map), act = marker.OnClickTooltip] {
            act();
            if (map) map->ExitImmediate();
        };
    }
    tapped->LoadContents_ToolTip(*marker.Target, marker.Title, marker.Description, std::move(leave));
}

std::optional<UIVillageMapMarkers::Found> UIVillageMapMarkers::FindNearest(std::string_view pin,
                                                                           const XZ& place) const {
    std::optional<Found> nearest;
    for (const MapMarker& marker : Markers().All()) {
        const SceneObject* shown = marker.Pin == pin && marker.Target ? PinOf(marker) : nullptr;
        if (!shown) continue;
        const XZ target(marker.Target->Position());
        // On a tie the earlier marker stays: of distances 8, 5 and 5, the first 5 is returned.
        if (nearest && (nearest->Place - place).Magnitude() <= (target - place).Magnitude()) continue;
        nearest = Found{shown->GetComponent<UIVillageMapPin>(), target};
    }
    return nearest;
}

bool UIVillageMapMarkers::Place(RectTransform& pin, Vector3 target) const {
    MapPlaces::PlacePin(pin, target, *_cameras);
    return true;
}

void UIVillageMapMarkers::Describe(ComponentRecord<UIVillageMapMarkers>& record) {
    using Self = UIVillageMapMarkers;
    record.Extends<UIMapMarkers>();
    record.Injects<&Self::_cameras, &Self::_map>();
}

}
