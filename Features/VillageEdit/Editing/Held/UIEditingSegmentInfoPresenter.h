#pragma once

#include <optional>
#include <string>

#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Framework {
class UIElementPrice;
}
namespace Nimb::Network {
class AttractionNameRepo;
}

namespace Nimb::Game {

class BuildingConstructPriceChecker;

// What the player holds: its name and kind, and what it costs to build.
class UIEditingSegmentInfoPresenter : public Component {
public:
    // One that stands in the village. What players call theirs comes a little later.
    void LoadContents(const SegmentProxy& segment);
    // One that is yet to be built.
    void LoadContents(const std::string& buildingName, BuildingKey key);
    void LoadContents(const std::string& buildingName, BuildingKey key, BlueprintItemGuid blueprint);
    // Nothing is free.
    void LoadContents(const std::string& buildingName, BuildingKey key, std::optional<BlockPiece> price);
    void LoadContentsAsArchivedAttraction(const std::string& buildingName);
    void SetActiveSignatureBuilding(bool value);

    static void Describe(ComponentRecord<UIEditingSegmentInfoPresenter>& record);

private:
    void ShowType(BuildingKey key);
    void ShowName(const std::string& name);
    Task<> LoadNameAsync(SegmentGuid guid, std::string usualName);

    Handle<UIText> _type, _name;
    Handle<SceneObject> _costGroup, _signatureBuildingGroup;
    Handle<Framework::UIElementPrice> _price;
    const TextRepo* _textRepo = nullptr;
    const BuildingTable* _buildingTable = nullptr;
    Network::AttractionNameRepo* _attractionNameRepo = nullptr;
    const BuildingConstructPriceChecker* _priceChecker = nullptr;
    // Whose name is waited for.
    std::optional<SegmentGuid> _named;
};

}
