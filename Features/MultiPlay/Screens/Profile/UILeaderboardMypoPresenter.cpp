/*
 * Shows the player's own Pipo and adds a button whose choice of pose it plays. OnStart loads the
 * look from the player's record, makes the button below _poses, and subscribes to its selection.
 */
#include "Features/MultiPlay/Screens/Profile/UILeaderboardMypoPresenter.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Features/PipoControl/Poses/UIPipoAnimationButton.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UILeaderboardMypoPresenter> registeredUILeaderboardMypoPresenter;
}

void UILeaderboardMypoPresenter::OnStart() {
    const auto& costume = _mypoRecord->PipoCostumeAppearance;
    // A record without a costume passes null, so the appearance service decides on the look.
    _pipo->LoadContents(_pipoAppearanceServiceCollection->ToPipoAppearance(costume ? &*costume : nullptr), {});
    const auto* original = AssetCatalog::Instance().Load<SceneObject>("UIPipoAnimationButton_MultiPlay");
    // Made with the container, so that the components of the button can have their dependencies
    // injected.
    SceneObject& button = Templates::Instantiate(*original, _poses.Get(), *_container);
    _selection = button.GetComponent<UIPipoAnimationButton>()->OnSelectPose.Subscribe(
        [this](const std::string& pose) { HandleOnSelectPose(pose); });
}

void UILeaderboardMypoPresenter::HandleOnSelectPose(const std::string& pose) const {
    // An empty name means that no pose is chosen, and the Pipo goes back to idling.
    _pipo->PlayAnimation(pose.empty() ? "IdleA01" : pose);
}

void UILeaderboardMypoPresenter::Describe(ComponentRecord<UILeaderboardMypoPresenter>& record) {
    using Self = UILeaderboardMypoPresenter;
    record.Fields<&Self::_pipo, &Self::_poses>();
    record.Injects<&Self::_mypoRecord, &Self::_pipoAppearanceServiceCollection, &Self::_container>();
}

}
