/*
 * Opens the building catalog, at a type or with a building selected at first, and the bridge panel
 * in front of it, and offers the way there from an acquisition guide. The openers work through a
 * panel opener that they share with others by reference. The action behaviour starts the bridge
 * panel when it is executed. The guide provider reaches the catalog through
 * IBuildingCatalogOpener, so it does not depend on the class that implements it.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildingCatalog/Fwd.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/Guides.h"

// The ways into the catalogs.
namespace Nimb::Game {

class BuildingCatalogOpener : public Object, public IBuildingCatalogOpener {
public:
    using Interfaces = Types<IBuildingCatalogOpener>;
    // Keeps a reference and no copy, so the panel opener must outlive this object.
    explicit BuildingCatalogOpener(Framework::PanelOpener& panelOpener) : _panelOpener(panelOpener) {}

    Task<SceneObject*> OpenAsync(BuildingKey firstSelectBuildingKey) override;
    Task<SceneObject*> OpenAttractionTypeAsync() override { return OpenAsync(BuildingType::Attraction); }
    // The empty braces become an empty optional: the catalog opens at the type with no building to
    // select first.
    Task<SceneObject*> OpenAsync(BuildingType catalogType) override { return OpenAsync(catalogType, {}); }

private:
    // Here the type and the first selection are both given; the public overload for a type ends
    // here.
    Task<SceneObject*> OpenAsync(BuildingType catalogType, std::optional<BuildingKey> firstSelectBuildingKey);

    Framework::PanelOpener& _panelOpener;
};

class BuildingCatalogBridgePanelOpener : public Object, public IBuildingCatalogBridgePanelOpener {
public:
    using Interfaces = Types<IBuildingCatalogBridgePanelOpener>;
    // All four are kept as references and must outlive the opener.
    BuildingCatalogBridgePanelOpener(Framework::PanelOpener& panelOpener, BlueprintItemRecordRepo& blueprints,
                                     Framework::ILoadingFlag& loadingFlag,
                                     Network::StructureModelRecordRepo& structures)
        : _panelOpener(panelOpener), _blueprints(blueprints), _loadingFlag(loadingFlag), _structures(structures) {}

    Task<SceneObject*> OpenAsync() override;

private:
    Framework::PanelOpener& _panelOpener;
    BlueprintItemRecordRepo& _blueprints;
    Framework::ILoadingFlag& _loadingFlag;
    Network::StructureModelRecordRepo& _structures;
};

class OpenBuildingCatalogBridgeActionBehaviour : public ActionBehaviour {
public:
    // The task is dropped, so Execute returns without waiting for the panel.
    void Execute() override { _buildingCatalogBridgePanelOpener->OpenAsync(); }
    static void Describe(ComponentRecord<OpenBuildingCatalogBridgeActionBehaviour>& record);

private:
    // Must be set before Execute, which uses it unchecked.
    IBuildingCatalogBridgePanelOpener* _buildingCatalogBridgePanelOpener = nullptr;
};

// For players who lack what a building yields.
class AcquisitionGuideActionProvider_Building : public Object, public IAcquisitionGuideActionProvider {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;
    AcquisitionGuideActionProvider_Building(IBuildingCatalogOpener& catalogs, const BuildingUnlockFlagTable& unlocks,
                                            Framework::PopupStack& popups)
        : _catalogs(catalogs), _unlocks(unlocks), _popups(popups) {}

    AcquisitionGuideType Type() const override { return AcquisitionGuideType::Building; }
    TextKey ActionButtonTextKey() const override;
    // The result is optional, so an entry can be left without an action.
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override;

private:
    Task<> OpenAsync(BuildingKey building);

    IBuildingCatalogOpener& _catalogs;
    const BuildingUnlockFlagTable& _unlocks;
    Framework::PopupStack& _popups;
};

}
