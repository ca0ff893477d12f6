/*
 * Shows one opened box with its block inside, lit for a time of day. LoadBox clears the stage,
 * makes the box, hangs the block on the box's BlockRoot, sets it in motion and finally gives it
 * materials of its own. Those materials are what SetDayNightProgress changes, so the light can be
 * altered later without loading again.
 */
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxPreviewStage.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Renderer.h"
#include "Features/Gacha/Blocks/Boxes/BoxStageParts.h"
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxCatalog.h"
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxFactory.h"
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaResultAutoMovingBehaviour.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "World/DayNight/Light/DayNightModelApplyUtils.h"
#include "World/DayNight/Model/DayNightModelProviders.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger boxStageLogger("SpecialBlockGachaBoxPreviewStage");
const RegisterComponent<SpecialBlockGachaBoxPreviewStage> registeredSpecialBlockGachaBoxPreviewStage;
}

SceneObject* SpecialBlockGachaBoxPreviewStage::LoadBox(SpecialBlockMachineKey machine, BlockKey block, BlockGrade grade,
                                                       bool isWallDeco) {
    BoxStageParts::Clear(*_root);
    SceneObject& box = _factory->Create(*_root, machine, grade);
    // Done before the block is loaded, so that the box is on the right layer even if the method
    // leaves early.
    BoxStageParts::Adopt(*_root, box);
    Transform& blockRoot = *box.GetComponent<SpecialBlockGachaBox>()->BlockRoot;
    SceneObject* content = _blockTemplateLoader->TryInstantiate(block, blockRoot, SegmentRenderMode::Simple);
    if (!content) {
        boxStageLogger.Error(this, block.ToString() + "에 해당하는 프리팹이 없습니다.");
        return nullptr;
    }
    // With the default offset of 2 the block sits at (0, 2, 0) under BlockRoot and is turned by 90
    // degrees about x.
    if (isWallDeco) {
        // What hangs on walls lies on its back.
        content->GetTransform().SetLocalPosition({0, _wallPartsYOffset, 0});
        content->GetTransform().SetLocalEulerAngles({90, 0, 0});
    }
    // Moves BlockRoot and not the block, because the bobbing overwrites a local position every
    // frame and would wipe out the offset set above.
    _autoMovingBehaviour->Init(blockRoot, isWallDeco);
    // A second pass, since the block did not exist during the first.
    BoxStageParts::Adopt(*_root, *content);
    LightBlock(*content);
    return &box;
}

void SpecialBlockGachaBoxPreviewStage::LightBlock(const SceneObject& block) {
    // Lets go of the materials of the block before, so that only the current one is lit.
    _materials.Clear();
    for (Renderer* renderer : block.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        const Material* source = renderer->SharedMaterial();
        if (source) renderer->SetSharedMaterial(&_materials.IncreaseRefCount(*source));
    }
    // Applies the last known progress again, as the new instances have not been lit yet.
    SetDayNightProgress(_dayNightProgress);
}

void SpecialBlockGachaBoxPreviewStage::SetDayNightProgress(float progress) {
    // Remembered for the next block, which LightBlock lights with it.
    _dayNightProgress = progress;
    DayNightModelApplyUtils::Apply(_materials.ExposeInstanceMaterials(), _dayNightModelProvider->Get(progress));
}

void SpecialBlockGachaBoxPreviewStage::Describe(ComponentRecord<SpecialBlockGachaBoxPreviewStage>& record) {
    using Self = SpecialBlockGachaBoxPreviewStage;
    record.Fields<&Self::_root, &Self::_autoMovingBehaviour, &Self::_dayNightModelProvider, &Self::_dayNightProgress,
                  &Self::_wallPartsYOffset>();
    record.Injects<&Self::_factory, &Self::_blockTemplateLoader>();
}

}
