/*
 * Holds what a paged guide has to remember between taps: the guide that was loaded, the page it is
 * on and whether it is already closing. The click handlers only pass on to GoTo and Close, and the
 * waits of a page change hang on a cancellation source that ends with the component.
 */
#pragma once

#include "Data/Tables/Guides/ContentsGuideTable.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Cancellation.h"
#include "Features/Dialogues/Guides/UIContentsGuidePageIndicator.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Screens/Popups/PopupTasks.h"

namespace Nimb::Framework {
class InputIgnoreFlag;
}

namespace Nimb::Game {

using namespace Data;

// Each page is a picture and a few words.
class UIContentsGuidePresenter : public Component {
public:
    // Expects a fresh presenter: neither the page number nor the request to close is reset.
    void LoadContents(const ContentsGuideKey& key, bool canCloseOnAnyPage);
    void HandleOnClickPrevButton() { GoTo(_currentPage - 1); }
    void HandleOnClickNextButton() { GoTo(_currentPage + 1); }
    void HandleOnClickGotItButton() { Close(); }
    void HandleBackKey();
    void Close();

    // Ends the waits in SetPageAsync, which would otherwise go on asking the animator.
    void OnDestroy() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<UIContentsGuidePresenter>& record);

private:
    // Needs a loaded guide. Three pages give 2.
    int LastPage() const { return static_cast<int>(_contentsGuideInfo->Pages.size()) - 1; }
    void GoTo(int page);
    Task<> SetPageAsync(int nextPage);
    bool Plays(const std::string& animation) const;
    void ShowPage();
    void UpdateStates();
    Task<> CloseAsync();

    Handle<UIText> _titleText, _descText;
    Handle<Framework::UIElementImageAsync> _uiElementImageAsync;
    Handle<Animator> _pageAnimator;
    std::string _idleAnimationName = "Idle", _hideToLeftAnimationName = "HideToLeft",
                _hideToRightAnimationName = "HideToRight";
    // LoadContents uses one of the two, depending on whether the guide can be closed on any page.
    Handle<UIContentsGuidePageIndicator> _closeOnAnyPageIndicator, _closeOnEndOnlyPageIndicator;
    Handle<SceneObject> _nextButton, _prevButton, _gotItButton, _closeButton;
    // How long the back key is ignored at first, in seconds.
    float _closeDelay = 0;
    Handle<Framework::PopupAnimatorExitTask> _popupAnimatorExit;
    const TextRepo* _textRepo = nullptr;
    const ContentsGuideTable* _contentsGuideTable = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;

    // None for a single page.
    Handle<UIContentsGuidePageIndicator> _activePageIndicator;
    // Null until LoadContents. It points into the table and is not owned.
    const ContentsGuideInfo* _contentsGuideInfo = nullptr;
    double _startTime = 0;
    // Counts from 0, and GoTo keeps it within the pages.
    int _currentPage = 0;
    bool _canCloseOnAnyPage = false;
    // Never goes back to false.
    bool _requestedClose = false;
    CancellationSource _cts;
};

}
