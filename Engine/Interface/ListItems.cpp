/*
 * Keeps list cells for further use and makes new ones from templates when none fits. Release only
 * puts a cell aside, still switched on; Take may hand it out again, and HideReleased switches off
 * those that remain. A user therefore releases, takes, and hides at the end of each round.
 */
#include "Engine/Interface/ListItems.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Objects/Templates.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<ListViewItem> registeredListViewItem;
}

void ListViewItem::Describe(ComponentRecord<ListViewItem>& record) { record.Requires<RectTransform>(); }

// The flag is set before the services are given and Release does not clear it, so a cell that is
// used again gets false.
bool ListViewItem::InjectOnce(Container& container) {
    if (std::exchange(IsInitialized, true)) return false;
    Inject(Owner(), container);
    return true;
}

void ListViewTemplate::Describe(Record<ListViewTemplate>& record) {
    using Self = ListViewTemplate;
    record.Fields<&Self::Original, &Self::Padding>();
}

ListViewItem& ListItemPool::Take(const std::vector<ListViewTemplate>& templates, int index, Transform& content) {
    if (index < 0 || index >= std::ssize(templates)) {
        throw ArgumentOutOfRangeException(fmt::format("The list has no item template {}.", index));
    }
    const auto isMeant = [&](const auto& item) { return item && item->_templateIndex == index; };
    // The newest first: that is the cell which showed the same row before.
    const auto found = std::find_if(_free.rbegin(), _free.rend(), isMeant);
    if (found != _free.rend()) {
        ListViewItem& item = **found;
        // A reverse iterator's base() lies one element behind it, so the next one's base() is the
        // found cell itself.
        _free.erase(std::next(found).base());
        item.Owner().SetActive(true);
        return item;
    }
    const ListViewTemplate& source = templates[static_cast<std::size_t>(index)];
    SceneObject& object = Templates::Instantiate(*source.Original, &content);
    ListViewItem& item = object.GetOrAddComponent<ListViewItem>();
    item._templateIndex = index;
    // Set only when the cell is made; one that is taken again keeps the padding it has.
    item.Padding = source.Padding;
    object.SetActive(true);
    ++_createdCount;
    return item;
}

// Release a cell once only: a second entry would let two rows take the same one.
void ListItemPool::Release(ListViewItem& item) {
    item.ItemIndex = -1;
    _free.emplace_back(item);
}

void ListItemPool::HideReleased() {
    // Empty handles go first, because the loop follows each handle without a check.
    std::erase_if(_free, [](const auto& item) { return !item; });
    for (const auto& item : _free) item->Owner().SetActive(false);
}

// When several templates share a name, the first one is found.
int FindTemplate(const std::vector<ListViewTemplate>& templates, std::string_view name) {
    const auto found = std::ranges::find_if(
        templates, [&](const ListViewTemplate& each) { return each.Original && each.Original->Name == name; });
    if (found != templates.end()) return static_cast<int>(found - templates.begin());
    throw KeyNotFoundException(fmt::format("The list has no item template \"{}\".", name));
}

}
