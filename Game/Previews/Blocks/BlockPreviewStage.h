#pragma once

#include <optional>

#include "Game/Previews/Blocks/BlockPreviewSettings.h"
#include "Game/Previews/Stages/PreviewStage.h"

namespace Nimb::Game {

enum class BlockTemplateType { Normal = 0, GachaResult = 1 };

// Shows one block at a time, without perspective and with the glow that it has at night.
class BlockPreviewStage : public PreviewStage {
public:
    // A block that cannot be shown is logged, and the stage stays empty. What hangs on walls lies on its back, so high
    // over the stage.
    void LoadBlock(BlockKey key, const BlockPreviewSettingItem& row, std::optional<float> wallDecoOffsetY);
    // On top of what the settings say.
    void ApplyYOffset(float yOffset);
    void SetupCamera(const CameraSetting& setting);
    void SetDayNightProgress(float progress);
    // Null when nothing is shown.
    SceneObject* ExposeBlock() const { return _inst.Get(); }

    RenderTexture& SetSize(Vector2Int size) override;
    void ZoomCamera(float value) override { _camera->OrthographicSize = _orthographicSize / value; }

    void OnAwake() override;
    static void Describe(ComponentRecord<BlockPreviewStage>& record);

private:
    void RemoveBlock();
    void ForceUpdateDayNightSystem();

    Handle<PostProcessApplier> _postProcessApplier;
    Handle<BloomBehaviour> _bloom;
    BlockTemplateType _blockTemplateType = BlockTemplateType::Normal;
    Framework::BlockTemplateLoader* _blockTemplateLoader = nullptr;

    Handle<SceneObject> _inst;
    std::vector<Handle<ICustomLightRenderer>> _customLightRenderers;
    // Of the block itself, over the stage.
    float _height = 0;
    float _orthographicSize = 1;
};

}
