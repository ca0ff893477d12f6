#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Event.h"
#include "Features/Collections/Fwd.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "Model/Transactions/Fwd.h"

namespace Nimb::Model {
class PipoFirstCollectRewardRecord;
}

namespace Nimb::Game {

// A Pipo of a set, who moves when the player has it.
class UIPipoCollectionBookSinglePipoPresenter : public Component {
public:
    // Without a level it is one that the player does not have.
    void LoadContents(PerkKey perkKey, std::optional<Level> level, std::function<void(PerkKey)> onClick);
    void LoadContents_ComingSoon();
    void HandleOnClick();

    void OnStart() override;
    void OnEnable() override;
    void OnDestroy() override { _rewards.Dispose(); }
    static void Describe(ComponentRecord<UIPipoCollectionBookSinglePipoPresenter>& record);

private:
    enum class State { Owned, Missing, ToCome };

    void UpdateGreenDot() const;

    // Its states are those above.
    Handle<Framework::SimpleFSMController> _unlockFSMController;
    // Tells the Pipo's name.
    Handle<Framework::PipelineDefComponent> _pipelineDefComponent;
    Handle<UIPipoFullImageRenderPresenter> _perkPipo;
    Handle<SceneObject> _greenDotGO, _levelIconsRoot;
    // One for each level.
    std::vector<Handle<SceneObject>> _levelIcons;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    TransactionNotifier* _transactionNotifier = nullptr;
    const Model::PipoFirstCollectRewardRecord* _pipoFirstCollectRewardRecord = nullptr;
    const PerkPipoRichTable* _perkPipoRichTable = nullptr;

    std::optional<PerkKey> _perkKey;
    std::string _animation;
    std::function<void(PerkKey)> _onClick;
    Subscription _rewards;
};

}
