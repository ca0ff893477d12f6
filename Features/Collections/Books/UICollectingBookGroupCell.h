#pragma once

#include <functional>

#include "Base/Time/Fwd.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/Collections/Fwd.h"
#include "Model/Transactions/Fwd.h"

namespace Nimb::Data {
struct CollectingBookInfo;
}

namespace Nimb::Game {

class CollectingBookNewFlagPresenter;

// A set of blocks among the others: how far the player has come with it, and whether it pays.
class UICollectingBookGroupCell : public Component {
public:
    void SetOnClickDetailOpenButton(std::function<void(BlockGroupKey)> onClick) { _onClick = std::move(onClick); }
    void LoadContents(BlockGroupKey key);
    void OpenDetailPopup();

    void OnStart() override;
    void OnDestroy() override { _received.Dispose(); }
    static void Describe(ComponentRecord<UICollectingBookGroupCell>& record);

private:
    void ShowName() const;
    void ShowState() const;

    // Its states are those of groups.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    // Its states: one that stays, and one of a season.
    Handle<Framework::SimpleFSMController> _seasonFSMController;
    Handle<UIText> _name, _countText;
    Handle<Framework::UIElementImageAsync> _titleImageAsync, _cellImageAsync, _basicBgImageAsync;
    Handle<CollectingBookNewFlagPresenter> _newFlagPresenter;
    Handle<SceneObject> _greenDotGo, _updateBadgeGo;
    Handle<SlicedFilledImage> _rateImage;
    const TextRepo* _textRepo = nullptr;
    const CollectingBookRichTable* _collectingBookRichTable = nullptr;
    const CollectingBookChecker* _collectingBookChecker = nullptr;
    const SeasonTable* _seasonTable = nullptr;
    const IClock* _clock = nullptr;
    TransactionNotifier* _transactionNotifier = nullptr;

    const Data::CollectingBookInfo* _collectingBookInfo = nullptr;
    std::function<void(BlockGroupKey)> _onClick;
    Subscription _received;
};

}
