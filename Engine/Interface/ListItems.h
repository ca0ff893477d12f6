#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// A cell of a list or grid view. It is used again for other rows, and keeps its components and what they refer to.
class ListViewItem : public Component {
public:
    int ItemIndex = -1;
    // In a grid.
    int Row = 0;
    int Column = 0;
    // The space behind it.
    float Padding = 0;
    // Free for its user, to tell a new cell from one that was used before.
    bool IsInitialized = false;

    int TemplateIndex() const { return _templateIndex; }
    RectTransform& Rectangle() const { return Owner().GetRectTransform(); }
    // Gives a new cell its services. Whether it was new.
    bool InjectOnce(Container& container);
    static void Describe(ComponentRecord<ListViewItem>& record);

private:
    friend class ListItemPool;
    int _templateIndex = 0;
};

// What cells are made from: an inactive original.
struct ListViewTemplate {
    Handle<SceneObject> Original;
    // The space behind each of its cells.
    float Padding = 0;

    static void Describe(Record<ListViewTemplate>& record);
};

// Makes cells, and keeps those that are out of sight for the next row.
class ListItemPool {
public:
    // Throws an ArgumentOutOfRangeException for an unknown template.
    ListViewItem& Take(const std::vector<ListViewTemplate>& templates, int index, Transform& content);
    void Release(ListViewItem& item);
    // Switches off what was released and not taken again. Until then a cell that is only filled anew never disappears.
    void HideReleased();
    int CreatedCount() const { return _createdCount; }

private:
    std::vector<Handle<ListViewItem>> _free;
    int _createdCount = 0;
};

// Throws a KeyNotFoundException.
int FindTemplate(const std::vector<ListViewTemplate>& templates, std::string_view name);

}
