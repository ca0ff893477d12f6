/*
 * Fills the card of one play map and answers its two buttons. LoadContents makes the link from the
 * owner's Mid and the guid of the map, keeps it in _deepLink and draws it as the QR code, so the
 * link that is copied is the one on the card. Both click handlers rely on LoadContents having run,
 * as _deepLink is empty until then.
 */
#include "Features/Sharing/Cards/SharePlayMapPopupPresenter.h"

#include "Engine/Native/Sharing/ShareSheet.h"
#include "Features/Sharing/Links/DeepLinkParser.h"
#include "Features/Sharing/QRCodeImage.h"
#include "Features/Sharing/ShareUtils.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"
#include "Game/Previews/Pictures/CameraPictures.h"
#include "Game/Previews/PlayMaps/UIPlayMapCellBasePresenter.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

namespace Nimb::Game {

void SharePlayMapPopupPresenter::LoadContents(std::shared_ptr<PlayMapInfoRecord> playMapInfoRecord,
                                              const UserInfoRecord& ownerUserInfo) {
    // Read before the record is moved into the cell, since the pointer may be empty after that.
    const PlayMapGuid guid = playMapInfoRecord->PlayMapGuid;
    _mapCellPresenter->LoadContents(std::move(playMapInfoRecord));
    _creatorLicensePresenter->LoadContents(ownerUserInfo);
    _deepLink = DeepLinkParser::CreatePlayMapLink(ownerUserInfo.Mid(), guid);
    _qrCodeImage->SetQRCode(_deepLink);
}

void SharePlayMapPopupPresenter::OnClickShare() {
    // The picture is taken before the copying pops its alert.
    const Owned<Texture2D> card = _renderUIIntoTexture->Capture(1);
    OnClickCopyLink();
    // With the scene, which may have gone when the player comes back, its alerts go as well.
    ShareSheet::SharePicture(*card, "Image.png", [events = _gameEventBus, alert = Handle(_alert)](auto&&...) {
        // The events pointer is a plain one, so it is touched only while the handle shows that the
        // alert still lives.
        if (alert) events->OnSharePlayMap();
    });
}

void SharePlayMapPopupPresenter::OnClickCopyLink() { ShareUtils::CopyDeepLink(_deepLink, *_alert); }

void SharePlayMapPopupPresenter::Describe(ComponentRecord<SharePlayMapPopupPresenter>& record) {
    using Self = SharePlayMapPopupPresenter;
    record.Fields<&Self::_mapCellPresenter, &Self::_creatorLicensePresenter, &Self::_qrCodeImage,
                  &Self::_renderUIIntoTexture>();
    record.Operations<&Self::OnClickShare, &Self::OnClickCopyLink>();
    record.Injects<&Self::_gameEventBus, &Self::_alert>();
}

namespace {
const RegisterComponent<SharePlayMapPopupPresenter> registeredSharePlayMapPopupPresenter;
}

}
