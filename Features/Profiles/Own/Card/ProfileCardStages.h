#pragma once

#include <unordered_map>

#include "Base/Types/ShopKeys.h"
#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Task.h"
#include "Features/Profiles/Fwd.h"
#include "Features/Profiles/Own/Card/ProfileCardPoseSettings.h"

namespace Nimb::Game {

class PipoPhotoBooth;

// Where the player's Pipo is photographed for his card. Each background has a stage, which is kept until the end.
class ProfileCardStages : public Object {
public:
    ProfileCardStages(const MypoRecord& mypo, const PipoAppearanceServiceCollection& appearances,
                      const ProfileCardBackgroundItemTable& backgrounds)
        : _mypo(mypo), _appearances(appearances), _backgrounds(backgrounds) {}
    ~ProfileCardStages() override;

    // As he looks now. One after the other.
    Task<Owned<Texture2D>> TakePhotoAsync(ProfileCardBackgroundKey background,
                                          ProfileCardPoseSettings::ProfilePose pose);

private:
    Task<PipoPhotoBooth*> GetStageAsync(ProfileCardBackgroundKey background);

    const MypoRecord& _mypo;
    const PipoAppearanceServiceCollection& _appearances;
    const ProfileCardBackgroundItemTable& _backgrounds;
    std::unordered_map<ProfileCardBackgroundKey, Handle<PipoPhotoBooth>> _stages;
};

}
