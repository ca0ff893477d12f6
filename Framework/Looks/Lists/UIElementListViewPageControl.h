/*
 * Splits the page control in two: the view holds the scene references and looks, and the presenter
 * turns the pages and paints the dots. The presenter requires a view beside it and looks it up on
 * start if none was set.
 */
#pragma once

#include <vector>

#include "Engine/Core/Color.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Framework/Looks/Fwd.h"

// Arrows and dots for a list that snaps to its items.
namespace Nimb::Framework {

class UIElementListViewPageControlView : public Component {
public:
    Handle<Engine::ListView> ListView;
    Handle<Button> LeftArrow;
    Handle<Button> RightArrow;
    Handle<Transform> PageIndexerParent;
    Handle<Sprite> PageIndexSelected;
    Color SelectedColor = Color::White;
    Handle<Sprite> PageIndexNotSelected;
    Color NotSelectedColor = Color::Gray;

    static void Describe(ComponentRecord<UIElementListViewPageControlView>& record);
};

class UIElementListViewPageControlPresenter : public Component {
public:
    // One dot for each item of the list.
    void InitializeIndexer();

    void OnStart() override;
    // The callback of this subscription holds a bare pointer to the presenter, so it must not
    // outlive it.
    void OnDestroy() override { _nearestChanged.Dispose(); }
    static void Describe(ComponentRecord<UIElementListViewPageControlPresenter>& record);

private:
    void Turn(int step) const;
    void ShowIndex() const;

    Handle<UIElementListViewPageControlView> _view;
    // In item order: the index of a dot is the index of its item.
    std::vector<Handle<UIImage>> _indexers;
    Subscription _nearestChanged;
};

}
