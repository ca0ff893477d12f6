#pragma once

#include <memory>
#include <string>

#include "Features/Sharing/Fwd.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// A card with a play map and the way to it, as players send it to others.
class SharePlayMapPopupPresenter : public Component {
public:
    void LoadContents(std::shared_ptr<PlayMapInfoRecord> playMapInfoRecord, const UserInfoRecord& ownerUserInfo);
    void OnClickShare();
    void OnClickCopyLink();
    static void Describe(ComponentRecord<SharePlayMapPopupPresenter>& record);

private:
    Handle<UIPlayMapCellBasePresenter> _mapCellPresenter;
    Handle<UICreatorLicensePresenter> _creatorLicensePresenter;
    Handle<QRCodeImage> _qrCodeImage;
    Handle<RenderUIIntoTextureBehaviour> _renderUIIntoTexture;
    GameEventBus* _gameEventBus = nullptr;
    Framework::Alert* _alert = nullptr;

    std::string _deepLink;
};

}
