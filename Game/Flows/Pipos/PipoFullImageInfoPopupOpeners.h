/*
 * Opens full-image Pipo popups and fills them with one Pipo or with a list. The base template
 * awaits the popup and then loads its contents, while a derived opener supplies the presenter type
 * and the asset name.
 */
#pragma once

#include "Game/Flows/Pipos/UIFullImagePipoInfoPopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

// Shows a Pipo, or one of several that the player pages through. The tasks end as soon as it is there.
template <class Popup>
class PipoFullImageBaseInfoPopupOpener : public Object {
public:
    explicit PipoFullImageBaseInfoPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    Task<> OpenAsync(PerkKey perkKey, Level level) {
        Popup* popup = co_await GetPopupPresenterAsync();
        // A single Pipo is shown plainly, with no gain state, so no rise in level is displayed.
        popup->LoadContents({perkKey, level}, PipoGainState::None);
    }
    // The list is taken by value because the coroutine keeps its parameters while it waits for the
    // popup; a reference could outlive the caller's list.
    Task<> OpenAsync(std::vector<PipoInfo> pipoInfos, PerkKey selectedKey) {
        Popup* popup = co_await GetPopupPresenterAsync();
        popup->LoadContents(std::move(pipoInfos), selectedKey);
    }

protected:
    // The name has to belong to an asset that carries the Popup type of the same opener.
    virtual const char* PopupAssetRef() const = 0;
    Task<Popup*> GetPopupPresenterAsync() { return PopupViews::OpenAsync<Popup>(_popupOpener, PopupAssetRef()); }

private:
    Framework::PopupOpener& _popupOpener;
};

class PipoFullImageStoryInfoPopupOpener : public PipoFullImageBaseInfoPopupOpener<UIFullImagePipoInfoPopupPresenter> {
public:
    using PipoFullImageBaseInfoPopupOpener::PipoFullImageBaseInfoPopupOpener;

protected:
    const char* PopupAssetRef() const override { return "UIPipoInfoPopup"; }
};

class PipoFullImageTalentInfoPopupOpener
    : public PipoFullImageBaseInfoPopupOpener<UIFullImagePipoTalentInfoPopupPresent> {
public:
    using PipoFullImageBaseInfoPopupOpener::PipoFullImageBaseInfoPopupOpener;

protected:
    const char* PopupAssetRef() const override { return "UIPipoTalentInfoPopup"; }
};

}
