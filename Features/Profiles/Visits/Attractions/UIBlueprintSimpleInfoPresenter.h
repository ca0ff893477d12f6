#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Game {

class UIBuildingSizePresenter;

// What a building takes: how many blocks, and how much ground, which the player may not have yet.
class UIBlueprintSimpleInfoPresenter : public Component {
public:
    void LoadContents(const BuildingKey& buildingKey, const StructureModel& structure);
    static void Describe(ComponentRecord<UIBlueprintSimpleInfoPresenter>& record);

private:
    Handle<UIText> _totalBlockCountText;
    Handle<UIBuildingSizePresenter> _size;
};

}
