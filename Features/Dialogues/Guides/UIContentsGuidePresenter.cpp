/*
 * Leafs through the pages of a guide in a popup. LoadContents looks up the guide and has to come
 * first, since everything about pages reads what it stores. The buttons lead to GoTo and on to
 * SetPageAsync, which changes the page number at once but the words and picture only when the old
 * page has slid out. Close plays the exit animation and then destroys the popup.
 */
#include "Features/Dialogues/Guides/UIContentsGuidePresenter.h"

#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIContentsGuidePresenter> registeredUIContentsGuidePresenter;
}

void UIContentsGuidePresenter::LoadContents(const ContentsGuideKey& key, bool canCloseOnAnyPage) {
    _canCloseOnAnyPage = canCloseOnAnyPage;
    _contentsGuideInfo = &(*_contentsGuideTable)[key];
    // A single page leaves _activePageIndicator empty, and the loop below then hides both
    // indicators.
    if (LastPage() > 0) {
        _activePageIndicator = canCloseOnAnyPage ? _closeOnAnyPageIndicator : _closeOnEndOnlyPageIndicator;
        _activePageIndicator->SetPageCount(LastPage() + 1);
    }
    for (const auto& indicator : {_closeOnAnyPageIndicator, _closeOnEndOnlyPageIndicator}) {
        indicator->Owner().SetActive(indicator == _activePageIndicator);
    }
    _closeButton->SetActive(canCloseOnAnyPage);
    _titleText->Text = (*_textRepo)[_contentsGuideInfo->Title];
    ShowPage();
    UpdateStates();
    // HandleBackKey measures its delay from here.
    _startTime = Time::Now();
}

void UIContentsGuidePresenter::ShowPage() {
    const ContentsGuidePageInfo& page = _contentsGuideInfo->Pages[static_cast<std::size_t>(_currentPage)];
    _descText->Text = (*_textRepo)[page.Desc];
    _uiElementImageAsync->SetCataloguedSpriteAsync(page.ImageName, Framework::Placeholder::Shown);
}

// Of three pages, the first has only the next button, the second has next and previous, and the
// last has previous and "got it". A single page has only "got it".
void UIContentsGuidePresenter::UpdateStates() {
    _prevButton->SetActive(_currentPage > 0);
    _nextButton->SetActive(_currentPage < LastPage());
    _gotItButton->SetActive(_currentPage == LastPage());
    if (_activePageIndicator) _activePageIndicator->SetPage(_currentPage);
}

void UIContentsGuidePresenter::GoTo(int page) {
    if (page < 0 || page > LastPage()) return;
    // Input stays blocked until the whole animation is over, so a second tap cannot start another
    // change in the middle of it.
    Framework::InputIgnoreFlagUtils::WithInputIgnore(SetPageAsync(page), *_inputIgnoreFlag, *this);
}

Task<> UIContentsGuidePresenter::SetPageAsync(int nextPage) {
    const bool isForward = nextPage > _currentPage;
    _currentPage = nextPage;
    UpdateStates();
    _pageAnimator->SetTrigger(isForward ? "GotoNext" : "GotoPrevious");
    // Lets the animator take up the trigger now. Otherwise the first check below could still see
    // the idle state, and the page would be swapped in plain sight.
    _pageAnimator->Update(0);
    const std::string hiding = isForward ? _hideToLeftAnimationName : _hideToRightAnimationName;
    co_await WaitWhile([=, this] { return Plays(hiding); }, _cts.Token());
    ShowPage();
    // Ends only when the new page has come to rest, which also keeps the input blocked until then.
    co_await WaitUntil([this] { return Plays(_idleAnimationName); }, _cts.Token());
}

bool UIContentsGuidePresenter::Plays(const std::string& animation) const {
    return _pageAnimator->CurrentState().ShortNameHash == Animator::NameToHash(animation);
}

// With a start at 10 seconds and a delay of 0.5, the key works only after 10.5. Close itself
// checks neither the delay nor the flag.
void UIContentsGuidePresenter::HandleBackKey() {
    if (_canCloseOnAnyPage && Time::Now() > _startTime + _closeDelay) Close();
}

void UIContentsGuidePresenter::Close() {
    // The exchange returns the old value, so only the first request starts the exit.
    if (!std::exchange(_requestedClose, true)) CloseAsync();
}

Task<> UIContentsGuidePresenter::CloseAsync() {
    co_await IfAlive(*this, _popupAnimatorExit->RunAsync());
    Destroy(&Owner());
}

void UIContentsGuidePresenter::Describe(ComponentRecord<UIContentsGuidePresenter>& record) {
    using Presenter = UIContentsGuidePresenter;
    record.Fields<&Presenter::_titleText, &Presenter::_descText, &Presenter::_uiElementImageAsync,
                  &Presenter::_pageAnimator, &Presenter::_idleAnimationName, &Presenter::_hideToLeftAnimationName,
                  &Presenter::_hideToRightAnimationName, &Presenter::_closeOnAnyPageIndicator,
                  &Presenter::_closeOnEndOnlyPageIndicator, &Presenter::_nextButton, &Presenter::_prevButton,
                  &Presenter::_gotItButton, &Presenter::_closeButton, &Presenter::_closeDelay,
                  &Presenter::_popupAnimatorExit>();
    record.Operations<&Presenter::HandleOnClickPrevButton, &Presenter::HandleOnClickNextButton,
                      &Presenter::HandleOnClickGotItButton, &Presenter::HandleBackKey, &Presenter::Close>();
    record.Injects<&Presenter::_textRepo, &Presenter::_contentsGuideTable, &Presenter::_inputIgnoreFlag>();
}

}
