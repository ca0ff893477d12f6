/*
 * Keeps a row of dots and two arrows in step with the nearest item of a snapping list. On start
 * the presenter listens to both arrows and to the list's nearest item, then builds the dots. An
 * arrow only asks the list to move; the looks follow when the list reports a new nearest item. The
 * dots are counted once, so a list whose item count changes later needs another
 * InitializeIndexer().
 */
#include "Framework/Looks/Lists/UIElementListViewPageControl.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Framework {

using Presenter = UIElementListViewPageControlPresenter;
using View = UIElementListViewPageControlView;

void Presenter::OnStart() {
    if (!_view) _view = GetComponent<View>();
    _view->LeftArrow->OnClick.AddListener([this] { Turn(-1); });
    _view->RightArrow->OnClick.AddListener([this] { Turn(1); });
    _nearestChanged = _view->ListView->OnSnapNearestChanged.Subscribe([this](int) { ShowIndex(); });
    InitializeIndexer();
}

// The target is not checked here: from item 0 a step of -1 would ask for -1. ShowIndex() hides the
// arrow that would lead past either end.
void Presenter::Turn(int step) const {
    ListView& list = *_view->ListView;
    list.SnapToItem(list.SnapNearestItemIndex() + step);
}

// May run again after the item count has changed. Everything below the parent is destroyed, so
// nothing but dots should be kept there.
void Presenter::InitializeIndexer() {
    DestroyAllChildren(*_view->PageIndexerParent);
    _indexers.clear();
    for (int i = 0; i < _view->ListView->ItemCount(); ++i) {
        _indexers.emplace_back(
            SceneObject::Create<UIImage>("Indexer " + std::to_string(i), _view->PageIndexerParent.Get()));
    }
    ShowIndex();
}

void Presenter::ShowIndex() const {
    const int current = _view->ListView->SnapNearestItemIndex();
    for (int i = 0; i < std::ssize(_indexers); ++i) {
        UIImage& dot = *_indexers[static_cast<std::size_t>(i)];
        dot.Sprite = i == current ? _view->PageIndexSelected : _view->PageIndexNotSelected;
        dot.Color = i == current ? _view->SelectedColor : _view->NotSelectedColor;
    }
    // With 5 items the left arrow is off at index 0 and the right one at index 4. A single item
    // has neither.
    _view->LeftArrow->Owner().SetActive(current > 0);
    _view->RightArrow->Owner().SetActive(current < _view->ListView->ItemCount() - 1);
}

void Presenter::Describe(ComponentRecord<Presenter>& record) {
    record.Requires<View>();
    record.Fields<&Presenter::_view>();
}

void View::Describe(ComponentRecord<View>& record) {
    using Self = View;
    record
        .Fields<&Self::ListView, &Self::LeftArrow, &Self::RightArrow, &Self::PageIndexerParent,
                &Self::PageIndexSelected, &Self::SelectedColor, &Self::PageIndexNotSelected, &Self::NotSelectedColor>();
}

namespace {

const RegisterComponent<View> registeredView;
const RegisterComponent<Presenter> registeredPresenter;

}

}
