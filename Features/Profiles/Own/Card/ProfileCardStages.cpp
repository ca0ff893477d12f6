/*
 * Takes pictures of the player's Pipo in front of a chosen background. TakePhotoAsync gets the
 * stage first, then loads the saved looks, and lets the booth on that stage take the picture.
 * Stages are built on first use and shared by later photos.
 */
#include "Features/Profiles/Own/Card/ProfileCardStages.h"

#include "Data/Tables/Items/CollectibleTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Previews/Pipos/MypoLooks.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/StreetLife/Portraits/PipoPhotoBooth.h"

namespace Nimb::Game {

ProfileCardStages::~ProfileCardStages() {
    for (const auto& [background, stage] : _stages) {
        // A handle can be empty when its stage has already gone.
        if (stage) Destroy(&stage->Owner());
    }
}

Task<PipoPhotoBooth*> ProfileCardStages::GetStageAsync(ProfileCardBackgroundKey background) {
    if (const auto known = _stages.find(background); known != _stages.end()) co_return known->second.Get();
    const std::string address = _backgrounds[background].ProfileCardBackgroundAsset;
    const auto* original = co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<SceneObject>(address));
    // The entry is made only after the load, so calls must not overlap: two for the same new
    // background would both build a stage.
    co_return (_stages[background] = Templates::Instantiate(*original).GetComponent<PipoPhotoBooth>()).Get();
}

Task<Owned<Texture2D>> ProfileCardStages::TakePhotoAsync(ProfileCardBackgroundKey background,
                                                         ProfileCardPoseSettings::ProfilePose pose) {
    const Handle<PipoPhotoBooth> stage = co_await IfAlive(*this, GetStageAsync(background));
    // Read anew for each photo, so a change of costume shows in the next one.
    const PipoCostumeAppearance saved = GetSavedAppearance(_mypo, _appearances.MypoSettings);
    PipoAppearanceAsset looks =
        co_await IfAlive(*this, _appearances.LoadAsync(_appearances.ToPipoAppearance(&saved), PipoQuality::High));
    co_return co_await IfAlive(*this, stage->TakePhotoAsync(std::move(looks), pose.Pose, pose.Frame));
}

}
