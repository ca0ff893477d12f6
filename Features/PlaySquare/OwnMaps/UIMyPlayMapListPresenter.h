#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/PlaySquare/OwnMaps/MyPlayMapListServant.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Data {
struct MultiPlaySettings;
}
namespace Nimb::Framework {
class UIElementPrice;
}
namespace Nimb::Model {
class TransactionNotifier;
}

namespace Nimb::Game {

class EnoughChecker;
struct IAccountConditionChecker;

// One of the player's maps, or a place for one.
class UIMyPlayMapCell : public Component {
public:
    std::function<void()> OnClick, OnClickDelete;

    void LoadContents(const MyPlayMapItem& item);
    // That of the next place.
    void ShowPrice(const Price& price, bool isEnough) const;

    void HandleOnClick() { OnClick(); }
    void HandleOnClickDelete() { OnClickDelete(); }
    static void Describe(ComponentRecord<UIMyPlayMapCell>& record);

private:
    Task<> LoadPictureAsync(std::string url);

    // In the order of PlayMapCellState.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIText> _name;
    Handle<RawImage> _image;
    Handle<Framework::UIElementPrice> _price;
    std::string _url;
    std::shared_ptr<Texture2D> _picture;
};

class UIMyPlayMapListPresenter : public Component {
public:
    void LoadContents();

    void OnStart() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIMyPlayMapListPresenter>& record);

private:
    ListViewItem* GetCell(int index);
    void HandleOnClick(const MyPlayMapItem& item);

    Handle<GridView> _listView;
    Handle<UIText> _slotCountText;
    Container* _container = nullptr;
    MyPlayMapListServant* _servant = nullptr;
    Model::TransactionNotifier* _transactionNotifier = nullptr;
    const EnoughChecker* _enoughChecker = nullptr;
    std::vector<MyPlayMapItem> _items;
    Subscriptions _subscriptions;
    OneFlow _flow;
};

// Leads from the studio to the player's maps, as soon as he may make some.
class UIMyPlayMapButtonPresenter : public Component {
public:
    void HandleOnClick();

    void OnStart() override;
    static void Describe(ComponentRecord<UIMyPlayMapButtonPresenter>& record);

private:
    MyPlayMapListServant* _servant = nullptr;
    const Data::MultiPlaySettings* _multiPlaySettings = nullptr;
    const IAccountConditionChecker* _accountConditionChecker = nullptr;
    OneFlow _flow;
};

}
