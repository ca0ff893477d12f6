#pragma once

#include <functional>
#include <vector>

#include "Engine/Interface/ListView.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Engine {
class GridView;
}

// Brings items of long lists into view, whether or not their cells exist.
namespace Nimb::Framework {

// Tells the list how large its items are, so that their places are known from the start. All are like the first
// template, or each is like the one given for it.
void SetFullContentsSize(ListView& list);
void SetFullContentsSize(ListView& list, const std::vector<int>& templateIndices);
template <class T, class GetTemplateIndex>
void SetFullContentsSize(ListView& list, const std::vector<T>& inputList, GetTemplateIndex templateIndexGetter) {
    std::vector<int> templateIndices;
    for (const T& input : inputList) templateIndices.push_back(templateIndexGetter(input));
    SetFullContentsSize(list, templateIndices);
}

// Where the content has to stand so that the item is in the middle, as far as the content reaches.
Vector2 CalculateFocusPosition(ListView& list, int index);
// The default duration is that of a way as long as the view.
float CalculateFocusDuration(const ListView& list, Vector2 targetPosition, float defaultDuration);

void MovePanelToItemCenterByIndex(ListView& list, int itemIndex);
void MovePanelToItemCenterByIndex(GridView& grid, int itemIndex);

}
