/*
 * Declares the cells of the player's map list, one type for each state of a place. The two cells
 * that show a map share a base, which holds the map, and add their own buttons. The other two have
 * no map, and their callbacks take no argument. Init must run before the first click, because the
 * handlers call the stored callbacks without a check.
 */
#pragma once

#include "Game/Previews/PlayMaps/UIPlayMapCellBasePresenter.h"

namespace Nimb::Base {
struct Price;
}
namespace Nimb::Framework {
class UIElementPrice;
}

namespace Nimb::Game {

// The places for the player's maps, as his list shows them. A map that everybody can play.
class UIMyPlayMapCellPresenter : public UIPlayMapCellBasePresenter {
public:
    using UIPlayMapCellBasePresenter::Init;
    // The using declaration above keeps the base's Init callable. Without it this overload would
    // hide it.
    void Init(OnClickPlayMap onClickDetail, OnClickPlayMap onClickDelete);

    // The map is looked up at the click and not stored with the callback, so a cell that is filled
    // again acts on the map it shows now.
    void HandleOnClickDetail() { _onClickDetail(MapInfo()); }
    void HandleOnClickDelete() { _onClickDelete(MapInfo()); }
    static void Describe(ComponentRecord<UIMyPlayMapCellPresenter>& record);

private:
    OnClickPlayMap _onClickDetail, _onClickDelete;
};

// One that he still works on.
class UIMyPlayMapEditingCellPresenter : public UIPlayMapCellBasePresenter {
public:
    using UIPlayMapCellBasePresenter::Init;
    void Init(OnClickPlayMap onClickRegister, OnClickPlayMap onClickContinueEdit, OnClickPlayMap onClickDelete);

    void HandleOnClickRegister() { _onClickRegister(MapInfo()); }
    void HandleOnClickContinueEdit() { _onClickContinueEdit(MapInfo()); }
    void HandleOnClickDelete() { _onClickDelete(MapInfo()); }
    static void Describe(ComponentRecord<UIMyPlayMapEditingCellPresenter>& record);

private:
    OnClickPlayMap _onClickRegister, _onClickContinueEdit, _onClickDelete;
};

// A free place.
class UIMyPlayMapEmptyCellPresenter : public Component {
public:
    void Init(std::function<void()> onClick) { _onClick = std::move(onClick); }

    void HandleOnClick() { _onClick(); }
    static void Describe(ComponentRecord<UIMyPlayMapEmptyCellPresenter>& record);

private:
    // Empty until Init, and calling an empty std::function throws std::bad_function_call.
    std::function<void()> _onClick;
};

// The next place that can be bought.
class UIMyPlayMapLockedCellPresenter : public Component {
public:
    void Init(const MyPlayMapListServant& servant, const EnoughChecker& enoughChecker, std::function<void()> callback);
    void LoadContents();

    void HandleOnClick() { _callback(); }
    static void Describe(ComponentRecord<UIMyPlayMapLockedCellPresenter>& record);

private:
    Handle<Framework::UIElementPrice> _price;
    Handle<ItemAmountChangeSubscribeBehaviour> _itemAmountChangeSubscribeBehaviour;
    // Borrowed, and null until Init.
    const MyPlayMapListServant* _servant = nullptr;
    const EnoughChecker* _enoughChecker = nullptr;
    std::function<void()> _callback;
};

}
