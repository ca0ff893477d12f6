#pragma once

#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Base/Types/BuildingKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Sharing/Fwd.h"

namespace Nimb::Game {

class FillSpecialBlockContext;
class PipoPreviewImage;
class ShareHelpSpecialBlockCell;

// A card by which the player asks friends for the blocks that his attraction lacks.
class ShareHelpSpecialBlockPopupPresenter : public Component {
public:
    void LoadContents(const SegmentRecord& segmentRecord);
    void OnClickShare();
    void OnClickSave();
    void OnClickCopyLink();
    static void Describe(ComponentRecord<ShareHelpSpecialBlockPopupPresenter>& record);

private:
    void CollectNeededBlocks();
    void ShowNeededBlocks();
    void FreezePipo();
    std::string Link() const;
    // Names all of the blocks, also those that the card has no room for.
    std::string HelpText() const;

    Handle<ShareHelpSpecialBlockCell> _blockCell;
    // Stands for all that the card has no room for.
    Handle<SceneObject> _moreCell;
    Handle<UIUserNameText> _userName;
    Handle<Transform> _contentRoot;
    Handle<PipoPreviewImage> _pipo;
    Handle<QRCodeImage> _qrCodeImage;
    Handle<RenderUIIntoTextureBehaviour> _renderUIIntoTexture;
    // How the player's Pipo stands: a movement, and the frame of it, 60 of which are a second.
    std::string _pose;
    int _frame = 0;
    const FillSpecialBlockContext* _fillSpecialBlockContext = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;
    const MypoRecord* _mypoRecord = nullptr;
    const UserRecord* _userRecord = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
    Framework::Alert* _alert = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    Container* _container = nullptr;

    SegmentGuid _segment;
    std::vector<BlockKeyAndAmount> _neededBlockList;
};

}
