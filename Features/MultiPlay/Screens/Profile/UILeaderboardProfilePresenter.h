#pragma once

#include <unordered_map>

#include "Base/Types/ShopKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class PipoPhotoBooth;
class ProfileCardPoseSettings;
class UILeaderboardCostumeSlotPresenter;
struct PlayerInfo;

// A player as he stands on his profile card, and what he wears.
class UILeaderboardProfilePresenter : public Component {
public:
    void LoadContents(const Mid& mid);
    void HandleOnClickShowCostume();

    void OnDestroy() override;
    static void Describe(ComponentRecord<UILeaderboardProfilePresenter>& record);

private:
    // Previews only show something while they are seen.
    void LoadCostume() const;
    Task<> TakePhotoAsync(PlayerInfo player, int version);
    // Each background has a stage, which is kept until the end.
    Task<PipoPhotoBooth*> GetStageAsync(ProfileCardBackgroundKey background);

    Handle<RawImage> _mypoImage;
    Handle<UIText> _nameText;
    Handle<SceneObject> _costumeGroupGO;
    // In the order of CostumeEquipSlotType.
    std::vector<Handle<UILeaderboardCostumeSlotPresenter>> _costumeSlotPresenters;
    Handle<SimpleFSMController> _showCustomButtonSimpleFSMController;
    Handle<ProfileCardPoseSettings> _profileCardPoseSettings;
    Later<const PipoAppearanceServiceCollection> _pipoAppearanceService;
    const PlayMapPlayerInfoStorage* _playerInfoStorage = nullptr;
    const ProfileCardBackgroundItemTable* _profileCardBackgroundItemTable = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
    std::unordered_map<ProfileCardBackgroundKey, Handle<PipoPhotoBooth>> _pooledStageDict;
    Owned<Texture2D> _texture;
    std::optional<PipoCostumeAppearance> _appearance;
    // Rises with each player. Photos of the one before come too late.
    int _version = 0;
    bool _showCostume = false;
};

}
