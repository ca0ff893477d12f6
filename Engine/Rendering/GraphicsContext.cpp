/*
 * Owns the OpenGL device of a surface and does the frame work that all kinds of surface share.
 */
#include "Engine/Rendering/GraphicsContext.h"

#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/OpenGlDevice.h"

namespace Nimb::Engine {

GraphicsContext::GraphicsContext(int width, int height) : _width(width), _height(height) {}
// Defined here because deleting the device needs its full type, which the header only declares.
GraphicsContext::~GraphicsContext() = default;

void GraphicsContext::StartDevice() { _device = MakeOpenGlDevice(*this); }
void GraphicsContext::StopDevice() { _device.reset(); }

void GraphicsContext::BeginFrame() {
    // Comes first, since making the screen the target asks for its size.
    UpdateSize();
    Graphics::SetActiveTarget(nullptr);
    Graphics::Clear(ClearAll, Color::Black);
}

Image GraphicsContext::ReadPixels() const {
    // Reads the screen whatever the active target is, then makes that target active again.
    RenderTexture* target = Graphics::ActiveTarget();
    Graphics::SetActiveTarget(nullptr);
    Image image = _device->ReadPixels(0, 0, _width, _height);
    Graphics::SetActiveTarget(target);
    return image;
}

}
