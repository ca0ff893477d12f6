#include "Engine/Rendering/GraphicsContext.h"

#include <epoxy/gl.h>

#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/OpenGlDevice.h"

namespace Nimb::Engine {

GraphicsContext::GraphicsContext(int width, int height) : _width(width), _height(height) {}
GraphicsContext::~GraphicsContext() = default;

void GraphicsContext::StartDevice() { _device = MakeOpenGlDevice(*this); }
void GraphicsContext::StopDevice() { _device.reset(); }

void GraphicsContext::BeginFrame() {
    UpdateSize();
    Graphics::SetActiveTarget(nullptr);
    Graphics::Clear(ClearAll, Color::Black);
}

Image GraphicsContext::ReadPixels() const {
    Image image(_width, _height);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    glPixelStorei(GL_PACK_ALIGNMENT, 4);
    glReadPixels(0, 0, _width, _height, GL_RGBA, GL_UNSIGNED_BYTE, image.Pixels.data());
    return image;
}

}
