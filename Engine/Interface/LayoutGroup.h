/*
 * Declares the groups that arrange the children of their object, either one after another or in a
 * grid. A group works in two passes for each axis: CalculateLayoutInput comes first, and what is
 * stored through SetInput is what the size getters report to the layout above. SetLayout then
 * gives the children their places. While enabled, a group is watched by LayoutRebuilder, which
 * compares its sizes and its stamp with those of the last layout.
 */
#pragma once

#include <vector>

#include "Engine/Core/Vector.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Interface/TextStyle.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

struct Padding {
    int Left = 0, Right = 0, Top = 0, Bottom = 0;

    // The side from which positions on this axis are counted.
    int Start(Axis axis) const { return axis == Axis::Horizontal ? Left : Top; }
    int Sum(Axis axis) const { return axis == Axis::Horizontal ? Left + Right : Top + Bottom; }
    bool operator==(const Padding&) const = default;
    static void Describe(Record<Padding>& record);
};

// Places the children of its object.
class LayoutGroup : public Component, public ILayoutElement, public ILayoutController {
public:
    // The member has the same name as its type, so the type has to be qualified.
    Engine::Padding Padding;
    Alignment ChildAlignment = Alignment::UpperLeft;

    RectTransform& Rectangle() const { return Owner().GetRectTransform(); }

    // The getters only return what SetInput stored last, and zero before that. A changed field
    // shows up in them after the next calculation, not at once.
    float MinSize(Axis axis) const override { return _input[Index(axis)].min; }
    float PreferredSize(Axis axis) const override { return _input[Index(axis)].preferred; }
    float FlexibleSize(Axis axis) const override { return _input[Index(axis)].flexible; }
    std::size_t LayoutStamp() const override;
    void OnEnable() override { LayoutRebuilder::Watch(*this); }
    // Unwatching also asks for one more layout, so that the surroundings can adapt.
    void OnDisable() override { LayoutRebuilder::Unwatch(*this); }
    static void Describe(ComponentRecord<LayoutGroup>& record);

    // From the left or the top edge.
    static void PlaceChild(RectTransform& child, Axis axis, float position);
    static void PlaceChild(RectTransform& child, Axis axis, float position, float size);

protected:
    // The axis is used directly as an array index, so its values must be 0 and 1.
    static constexpr std::size_t Index(Axis axis) { return static_cast<std::size_t>(axis); }
    static float Along(Vector2 vector, Axis axis) { return axis == Axis::Horizontal ? vector.x : vector.y; }

    // Those that are active and take part.
    std::vector<RectTransform*> Children() const;
    // Replaces all three sizes of one axis and leaves the other axis alone.
    void SetInput(Axis axis, float min, float preferred, float flexible) {
        _input[Index(axis)] = {min, preferred, flexible};
    }
    // Where content of this size begins, from the left or the top.
    float StartFor(Axis axis, float contentSize) const;

private:
    struct Input {
        float min = 0, preferred = 0, flexible = 0;
    };
    std::array<Input, 2> _input;
};

// Places the children one after another.
class LinearLayoutGroup : public LayoutGroup {
public:
    float Spacing = 0;
    // On, the group sizes the children by what they ask for.
    bool ControlWidth = true;
    bool ControlHeight = true;
    // On, the children share all the room.
    bool ExpandWidth = false;
    bool ExpandHeight = false;

    void CalculateLayoutInput(Axis axis) override;
    void SetLayout(Axis axis) override;
    // The stamp of the base covers padding, alignment, the group's own size and its children. A
    // field added to a derived group has to enter the stamp here, or changing it alone does not
    // lead to a new layout.
    std::size_t LayoutStamp() const override;
    static void Describe(ComponentRecord<LinearLayoutGroup>& record);

protected:
    // Protected, so that a direction is chosen by deriving, as the horizontal and the vertical
    // group do.
    explicit LinearLayoutGroup(Axis direction) : _direction(direction) {}

private:
    struct Wish {
        float min, preferred, flexible;
    };
    Wish WishOf(const RectTransform& child, Axis axis) const;
    // Picks the flag by axis, so that the same code can serve both axes.
    bool Controls(Axis axis) const { return axis == Axis::Horizontal ? ControlWidth : ControlHeight; }
    bool Expands(Axis axis) const { return axis == Axis::Horizontal ? ExpandWidth : ExpandHeight; }
    void SetAlong(Axis axis);
    void SetAcross(Axis axis);
    void PlaceInSlot(RectTransform& child, Axis axis, float start, float size) const;

    Axis _direction;
};

// Differs from VerticalLayoutGroup only in the direction it hands to the base.
class HorizontalLayoutGroup : public LinearLayoutGroup {
public:
    HorizontalLayoutGroup() : LinearLayoutGroup(Axis::Horizontal) {}
};
class VerticalLayoutGroup : public LinearLayoutGroup {
public:
    VerticalLayoutGroup() : LinearLayoutGroup(Axis::Vertical) {}
};

enum class GridConstraint { None, FixedColumnCount, FixedRowCount };

// Places the children in rows of equal cells.
class GridLayoutGroup : public LayoutGroup {
public:
    Vector2 CellSize{100, 100};
    Vector2 Spacing;
    GridConstraint Constraint = GridConstraint::None;
    int ConstraintCount = 2;

    void CalculateLayoutInput(Axis axis) override;
    void SetLayout(Axis axis) override;
    // As with the linear groups, the fields declared here are unknown to the stamp of the base.
    std::size_t LayoutStamp() const override;
    static void Describe(ComponentRecord<GridLayoutGroup>& record);

private:
    int ColumnCount(int childCount) const;
};

}
