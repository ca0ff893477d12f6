#pragma once

#include <optional>

#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// A copy of the player's own profile, on which gains land while the profile itself is out of sight.
class UITopLeftThumb : public Component {
public:
    void LoadContents();
    void Purge();
    static void Describe(ComponentRecord<UITopLeftThumb>& record);

private:
    // The icon keeps its place within the thumb, wherever that is put.
    void PlaceEffectTarget();

    Handle<PipelineDefComponent> _pipelineDef;
    Handle<RectTransform> _iconRT, _rootRT, _effectTargetRootRT, _effectTargetRT;
    Handle<UIUserProfilePresenter> _uiUserProfilePresenter;
    IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    const RecordCollection* _records = nullptr;
};

class UITopLeftThumbOpener : public Object {
public:
    explicit UITopLeftThumbOpener(Container& container) : _diContainer(container) {}

    UITopLeftThumb& Show(Transform& parent);
    void Hide(UITopLeftThumb& inst);

private:
    Container& _diContainer;
    std::optional<Base::SceneObjectPool<UITopLeftThumb>> _pool;
};

}
