#pragma once

#include "Engine/Interface/Button.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/LayoutElement.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Interface/Toggle.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"

// Complete controls in the looks of the theme. Each asks layout groups for the size that suits it.
namespace Nimb::Engine::Controls {

enum class TextRole { Small, Normal, Large, Title };
enum class ButtonRole { Primary, Quiet, Danger };

// An empty rectangle that fills its parent, on the parent's layer. All others begin with it.
RectTransform& AddRectangle(const std::string& name, Transform& parent);

UIText& AddText(const std::string& name, Transform& parent, const std::string& text, TextRole role = TextRole::Normal);
// Without a sprite it is a rounded shape in the colour.
UIImage& AddImage(const std::string& name, Transform& parent, Color color);
// With a soft shadow, and a column for what it holds.
VerticalLayoutGroup& AddPanel(const std::string& name, Transform& parent);
// Darkens and shields all that lies behind.
UIImage& AddShade(const std::string& name, Transform& parent);

HorizontalLayoutGroup& AddRow(const std::string& name, Transform& parent);
VerticalLayoutGroup& AddColumn(const std::string& name, Transform& parent);

Button& AddButton(const std::string& name, Transform& parent, const std::string& label,
                  ButtonRole role = ButtonRole::Primary);
Toggle& AddToggle(const std::string& name, Transform& parent, const std::string& label);
Slider& AddSlider(const std::string& name, Transform& parent);
SlicedFilledImage& AddProgressBar(const std::string& name, Transform& parent);
InputField& AddInputField(const std::string& name, Transform& parent, const std::string& placeholder);

// Its content is a column that grows with what it holds.
ScrollRect& AddScrollView(const std::string& name, Transform& parent);
ListView& AddListView(const std::string& name, Transform& parent, Axis direction = Axis::Vertical);
GridView& AddGridView(const std::string& name, Transform& parent);

LayoutElement& SetPreferredSize(Component& control, float width, float height);

}
