#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/UIText.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Framework {
class UINoticeOpener;
}

namespace Nimb::Game {

class SkippableTimelineDirectorStateBehaviour;
class UIBlockUnlockCellPresenter;

struct BlockRewardPopupContent {
    struct Block {
        BlockKey Key;
        // Normal blocks have none.
        int Amount = 0;
        bool IsNew = false;
    };

    std::vector<Block> Blocks;
    // With the number of new blocks that books ask for.
    TextKey NoticeFormatTextKey;
    std::string Description;
};

// Blocks that the player has just got. A tap first shows all of them, then leaves.
class UIBlockRewardPopupPresenter : public Component {
public:
    void LoadContents(const BlockRewardPopupContent& content);
    void HandleOnTap();
    // Called by the entrance of the popup.
    void HandleStartGainEffect() { ShowNotice(); }
    void HandleStartRotation();
    static void Describe(ComponentRecord<UIBlockRewardPopupPresenter>& record);

private:
    void AddCell(const BlockRewardPopupContent::Block& block);
    // Once.
    void ShowNotice();

    Handle<ScrollRect> _scrollRect;
    Handle<Transform> _contentRoot;
    Handle<UIBlockUnlockCellPresenter> _cellTemplate;
    Handle<UIText> _text;
    Handle<UIRewardAppearEffector> _rewardEffector;
    Handle<SkippableTimelineDirectorStateBehaviour> _directorStateBehaviour;
    Container* _container = nullptr;
    const TextRepo* _textRepo = nullptr;
    const Data::CollectingBookGroupMemberSetTable* _members = nullptr;
    Framework::UINoticeOpener* _noticeOpener = nullptr;

    std::vector<Handle<UIBlockUnlockCellPresenter>> _cells;
    TextKey _noticeFormatTextKey;
    int _newBlocksOfBooks = 0;
    bool _noticeOpened = false;
};

// Mannequins, which all look alike.
class UIMannequinBlockRewardPopupPresenter : public Component {
public:
    void LoadContents(BlockKey block, int count);
    void HandleOnTap();
    static void Describe(ComponentRecord<UIMannequinBlockRewardPopupPresenter>& record);

private:
    Handle<UIText> _text;
    Handle<Framework::UIContentsLoaderBlockMesh> _blockMesh;
    Handle<SkippableTimelineDirectorStateBehaviour> _directorStateBehaviour;
};

}
