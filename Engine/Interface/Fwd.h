/*
 * Names the interface's classes and structs without defining them, so that headers which hold no
 * more than pointers or references to them can do without the full definitions.
 */
#pragma once

#include "Engine/Input/Fwd.h"
#include "Engine/Objects/Fwd.h"
#include "Engine/Rendering/Fwd.h"

namespace Nimb::Engine {

class Button;
class Canvas;
class CanvasGroup;
class CanvasScaler;
class Font;
class Graphic;
class GraphicRaycaster;
class GridView;
class InputField;
class LayoutElement;
class LayoutGroup;
class ListView;
class ListViewItem;
class RawImage;
class ScrollRect;
class Selectable;
class Slider;
class SlicedFilledImage;
class TextLayout;
class TextTyper;
class Toggle;
class ToggleGroup;
class UIImage;
class UIText;
class VertexList;
struct TextStyle;
struct Theme;

}
