#pragma once

#include <vector>

#include "Base/Time/Fwd.h"
#include "Features/Collections/Blocks/BlockDetailPresenterArgs.h"
#include "Features/Collections/Fwd.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Openers/Details.h"

namespace Nimb::Game {

// One block of a list, through which the player pages.
class UIBlockDetailPopupPresenter : public Component, public Framework::IPopupRefresh {
public:
    using Result = IBlockDetailPopupOpener::Result;

    void LoadContents(std::vector<BlockKey> blockKeys, int selectedIndex, BlockDetailPresenterArgs args);
    // Ends when the player goes to where he gets the block, or when he sees this popup no more.
    Task<Result> WaitForResult() const { return _result.GetTask(); }
    void Refresh() override { Show(_selectedIndex); }

    void OnClickPrevious() { Show(_selectedIndex - 1); }
    void OnClickNext() { Show(_selectedIndex + 1); }

    void OnDisable() override { _result.TrySetResult(Result::Closed); }
    static void Describe(ComponentRecord<UIBlockDetailPopupPresenter>& record);

private:
    void Show(int index);
    void ShowSeason(BlockKey block) const;

    Handle<UIBlockDetailPresenter> _detailPresenter;
    Handle<SceneObject> _previousButtonGo, _nextButtonGo, _seasonBadge;
    const BlockRichTable* _blockRichTable = nullptr;
    const CollectingBookRichTable* _collectingBookRichTable = nullptr;
    const SeasonTable* _seasonTable = nullptr;
    const IClock* _clock = nullptr;

    std::vector<BlockKey> _blockKeys;
    int _selectedIndex = 0;
    BlockDetailPresenterArgs _args;
    CompletionSource<Result> _result;
};

}
