#pragma once

#include "Base/Scenes/InstanceMaterialCollection.h"
#include "Base/Types/BlockKeys.h"
#include "Data/Tables/BlockGrade.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Framework {
class BlockTemplateLoader;
}

namespace Nimb::Game {

class DayNightModelDynamicProvider;
class SpecialBlockGachaResultAutoMovingBehaviour;

// Where one box of a draw stands, with its block in it.
class SpecialBlockGachaBoxPreviewStage : public Component {
public:
    // In place of the box before. Null for a block that cannot be shown, which is logged; then the box is empty.
    SceneObject* LoadBox(SpecialBlockMachineKey machine, BlockKey block, BlockGrade grade, bool isWallDeco);
    // Lights the block as at this part of the day.
    void SetDayNightProgress(float progress);
    static void Describe(ComponentRecord<SpecialBlockGachaBoxPreviewStage>& record);

private:
    void LightBlock(const SceneObject& block);

    Handle<Transform> _root;
    Handle<SpecialBlockGachaResultAutoMovingBehaviour> _autoMovingBehaviour;
    Handle<DayNightModelDynamicProvider> _dayNightModelProvider;
    float _dayNightProgress = 0;
    // In metres.
    float _wallPartsYOffset = 2;
    SpecialBlockGachaBoxFactory* _factory = nullptr;
    Framework::BlockTemplateLoader* _blockTemplateLoader = nullptr;
    InstanceMaterialCollection _materials;
};

}
