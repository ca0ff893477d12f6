#pragma once

#include "Base/Types/BuildingType.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/BuildingCatalog/Fwd.h"

// They show the dots of the catalog on the ways into it.
namespace Nimb::Game {

// New blueprints.
class UIBlueprintCheckRedDotPresenter : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { _change.Dispose(); }
    static void Describe(ComponentRecord<UIBlueprintCheckRedDotPresenter>& record);

private:
    Handle<SceneObject> _dot;
    BlueprintItemRedDotFlag* _flag = nullptr;
    Subscription _change;
};

// All that is behind a button. Green stands for a special building that has become possible, and comes first.
class UIBuildingCatalogRedDotPresenter : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<UIBuildingCatalogRedDotPresenter>& record);

private:
    bool HasNew() const;
    void UpdateDots();

    Handle<SceneObject> _newDot, _greenDot;
    std::vector<BuildingType> _buildingTypes;
    BuildingRedDotFlagRepo* _buildings = nullptr;
    BlueprintItemRedDotFlag* _blueprints = nullptr;
    Framework::IFeatureLock* _featureLock = nullptr;
    Subscriptions _changes;
};

class UIBuildingTypeUnlockableRedDotPresenter : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { _change.Dispose(); }
    static void Describe(ComponentRecord<UIBuildingTypeUnlockableRedDotPresenter>& record);

private:
    void UpdateDots();

    BuildingType _buildingType{};
    Handle<SceneObject> _dot;
    // May be missing.
    Handle<SceneObject> _greenDot;
    BuildingRedDotFlagRepo* _flags = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    Subscription _change;
};

}
