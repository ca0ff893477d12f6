#pragma once

#include <functional>

#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"
#include "World/Meshes/MeshContainers.h"

namespace Nimb::Game {

class SegmentSceneObject;

// Shows the home in place of the building itself: it blinks until the player comes, and then grows.
class EarthRestoreCenterFxBehaviour : public Component {
public:
    // The building is hidden as long as this is seen. It may be built anew meanwhile.
    void SetSegmentSceneObject(SegmentSceneObject& home);
    // Gives them back when it goes. Without the next ones it keeps its looks.
    void SetMeshes(const MeshCombineResult& current, const MeshCombineResult* next, Subscriptions borrowed);

    // In the middle of the footprint.
    Transform& BuildingRoot() const { return *_buildingRoot; }

    // Calls back when the home changes. Ends when this goes.
    Task<> PlayLevelUpAsync(std::function<void()> onChangeMesh);
    bool IsLevelingUp() const { return static_cast<bool>(_onChangeMesh); }
    // Called by the timeline.
    void ChangeMesh();

    void OnAwake() override;
    void OnEnable() override { Hide(); }
    void OnDisable() override { _hidden.Dispose(); }
    static void Describe(ComponentRecord<EarthRestoreCenterFxBehaviour>& record);

private:
    void Hide();
    void Show(const MeshCombineResult& meshes);

    Handle<Director> _blinkDirector;
    Handle<Director> _levelupDirector;
    Handle<Transform> _buildingRoot;

    MeshRenderer4 _renderers;
    const MeshCombineResult* _nextLevelMeshes = nullptr;
    Subscriptions _borrowedMeshes;
    Handle<SegmentSceneObject> _segmentSceneObject;
    Subscription _hidden;
    std::function<void()> _onChangeMesh;
};

}
