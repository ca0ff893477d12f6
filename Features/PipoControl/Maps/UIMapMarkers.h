#pragma once

#include <map>
#include <optional>
#include <string_view>

#include "Base/Geometry/XZ.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Base {
class CameraTranslator;
}

namespace Nimb::Framework {
struct IPanelExit;
}

namespace Nimb::Game {

struct MapMarker;

// Has a pin below it for each marker of the walk.
class UIMapMarkers : public Component {
public:
    void OnStart() override;
    void OnLateUpdate() override;
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<UIMapMarkers>& record);

protected:
    SceneObject* PinOf(const MapMarker& marker) const;
    const MapMarkers& Markers() const { return *_markers; }
    virtual void Fill(SceneObject& pin, const MapMarker& marker) const = 0;
    // False when it lies outside of what the map shows.
    virtual bool Place(RectTransform& pin, Vector3 target) const = 0;

private:
    void Refresh();

    MapMarkers* _markers = nullptr;
    Container* _container = nullptr;
    std::map<const MapMarker*, Handle<SceneObject>> _pins;
    Subscription _changes;
};

// On the round map, in whose middle the player stands. They cannot be tapped there.
class UIRoundMapMarkers : public UIMapMarkers {
public:
    static void Describe(ComponentRecord<UIRoundMapMarkers>& record);

private:
    void Fill(SceneObject& pin, const MapMarker& marker) const override;
    bool Place(RectTransform& pin, Vector3 target) const override;

    const PipoCharacterProvider* _character = nullptr;
    // Units of the interface for each metre.
    float _scale = 1;
    float _radius = 100;
};

// On the map of the whole village.
class UIVillageMapMarkers : public UIMapMarkers {
public:
    struct Found {
        Handle<UIVillageMapPin> Pin;
        XZ Place;
    };
    // Of those with that pin, or none.
    std::optional<Found> FindNearest(std::string_view pin, const XZ& place) const;

    static void Describe(ComponentRecord<UIVillageMapMarkers>& record);

private:
    void Fill(SceneObject& pin, const MapMarker& marker) const override;
    bool Place(RectTransform& pin, Vector3 target) const override;

    const CameraTranslator* _cameras = nullptr;
    Framework::IPanelExit* _map = nullptr;
};

}
