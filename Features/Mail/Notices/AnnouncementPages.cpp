/*
 * Fills the parts of a popup of notices. The text page sets its texts at once, while the picture
 * page waits for AnnouncementImageRepo and holds the loading flag meanwhile; the counter turns
 * page numbers into states. The Describe methods list the handles and services that are filled
 * from outside, so these must be in place before anything is loaded.
 */
#include "Features/Mail/Notices/AnnouncementPages.h"

#include "Engine/Tasks/IfAlive.h"
#include "Features/Mail/Notices/AnnouncementImageRepo.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Accounts/SettingsWraps.h"

namespace Nimb::Game {

namespace {
// These three objects exist for their constructors, which register the component types at startup.
const RegisterComponent<UIAnnouncementTextTypePresenter> registeredUIAnnouncementTextTypePresenter;
const RegisterComponent<UIAnnouncementImageTypePresenter> registeredUIAnnouncementImageTypePresenter;
const RegisterComponent<UIAnnouncementPageCounter> registeredUIAnnouncementPageCounter;
}

void UIAnnouncementTextTypePresenter::LoadContents(const NoticeContent& content) {
    _titleText->Text = content.Title;
    _messageText->Text = content.Content;
    // Pages can be loaded again, and without this the next notice would begin where the last one
    // was scrolled to.
    _scrollView->SetNormalizedPosition({0, 1});
}

void UIAnnouncementTextTypePresenter::Describe(ComponentRecord<UIAnnouncementTextTypePresenter>& record) {
    using Self = UIAnnouncementTextTypePresenter;
    // A new handle has to be added to this list as well as to the class, or it stays empty.
    record.Fields<&Self::_titleText, &Self::_messageText, &Self::_scrollView, &Self::_goButton>();
}

Task<> UIAnnouncementImageTypePresenter::LoadContentsAsync(const NoticeContent& content) {
    // Just the first picture is used. LoadAsync gets the address by value, so the content need not
    // live until the picture is there.
    return LoadAsync(content.Images.empty() ? "" : content.Images.front());
}

Task<> UIAnnouncementImageTypePresenter::LoadAsync(std::string address) {
    // Clears the picture, so that of an earlier notice does not stay, and leaves the loading flag
    // alone.
    if (address.empty()) co_return _image->SetSprite(nullptr);
    // Lasts until the coroutine ends, so the flag is given back after an exception, too.
    const Framework::LoadingFlagScope loading(*_loadingFlag);
    // The component may be destroyed while the picture loads, hence the wait through IfAlive.
    co_await IfAlive(*this, _image->SetSpriteAsync(_announcementImageRepo->GetAsync(std::move(address)),
                                                   Framework::Placeholder::Shown));
}

void UIAnnouncementImageTypePresenter::Describe(ComponentRecord<UIAnnouncementImageTypePresenter>& record) {
    using Self = UIAnnouncementImageTypePresenter;
    record.Fields<&Self::_image, &Self::_goButton>();
    record.Injects<&Self::_announcementImageRepo, &Self::_loadingFlag>();
}

// States count from 0, so a total of 3 sets state 2. The total must be at least 1, since 0 would
// ask for state -1. SetPage hands its number on unchanged, so the first page is 0 and the last of
// three is 2.
void UIAnnouncementPageCounter::SetTotal(int total) { _totalPages->SetStateWithoutTransition(total - 1); }
void UIAnnouncementPageCounter::SetPage(int page) { _activePage->SetStateWithoutTransition(page); }

void UIAnnouncementPageCounter::Describe(ComponentRecord<UIAnnouncementPageCounter>& record) {
    using Self = UIAnnouncementPageCounter;
    record.Fields<&Self::_totalPages, &Self::_activePage>();
}

}
