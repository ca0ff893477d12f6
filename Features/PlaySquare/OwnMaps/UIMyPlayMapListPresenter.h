/*
 * Declares the list of the player's maps and the button that leads to it. The list presenter holds
 * the items that its cells are drawn from, the subscriptions that reload them and the flow for
 * slow actions.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/PlaySquare/OwnMaps/MyPlayMapListServant.h"

namespace Nimb::Model {
class TransactionNotifier;
}

namespace Nimb::Game {

class EnoughChecker;
struct IAccountConditionChecker;

// The player's maps and the places for more, as a part of the studio.
class UIMyPlayMapListPresenter : public Component {
public:
    // Rebuilds the items from what the servant has now. It fetches nothing, unlike RefreshAsync,
    // which has the servant refresh first.
    void LoadContents();

    void OnStart() override;
    // The subscribed callbacks hold a bare this, so they have to end with the component.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIMyPlayMapListPresenter>& record);

private:
    using Map = std::shared_ptr<PlayMapInfoRecord>;

    Task<> RefreshAsync();
    ListViewItem* GetCell(int index);
    void InitCell(SceneObject& cell, PlayMapCellState state);
    void Delete(const Map& map);

    Handle<GridView> _listView;
    Handle<UIText> _slotCountText;
    Container* _container = nullptr;
    MyPlayMapListServant* _servant = nullptr;
    PlayMapRegisterPopupOpener* _playMapRegisterPopupOpener = nullptr;
    Model::TransactionNotifier* _transactionNotifier = nullptr;
    const EnoughChecker* _enoughChecker = nullptr;
    // Index for index what the list view shows. GetCell throws for an index beyond its end.
    std::vector<MyPlayMapItem> _items;
    Subscriptions _subscriptions;
    OneFlow _flow;
};

// Hides the way to the player's maps until he may make some.
class UIMyPlayMapButtonPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIMyPlayMapButtonPresenter>& record);

private:
    Handle<SceneObject> _button;
    const Data::MultiPlaySettings* _multiPlaySettings = nullptr;
    const IAccountConditionChecker* _accountConditionChecker = nullptr;
};

}
