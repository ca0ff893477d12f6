#pragma once

#include <memory>
#include <string>

#include "Engine/Rendering/Image.h"

struct SDL_Window;

namespace Nimb::Engine {

class GraphicsDevice;
class RenderTexture;

// OpenGL and the surface that it draws on: a window, or memory where there is none. The process has one at a time, and
// all drawing happens on the thread that made it.
class GraphicsContext {
public:
    static std::unique_ptr<GraphicsContext> OpenWindow(const std::string& title, int width, int height);
    static std::unique_ptr<GraphicsContext> OpenOffscreen(int width, int height);
    virtual ~GraphicsContext();

    // In pixels. A window's size is that of the frame that has begun.
    int Width() const { return _width; }
    int Height() const { return _height; }

    // Takes over the window's current size and clears the surface to black.
    void BeginFrame();
    // Shows what was drawn since the frame began.
    virtual void Present() = 0;
    // Also when the player has put the window away.
    virtual void BringToFront() {}
    // What stands for the window in the desktop's lists.
    virtual void SetIcon(const Image& /*icon*/) {}
    // What was drawn since the frame began; to be asked before Present.
    Image ReadPixels() const;

    // What stands for the screen where there is none; null with a window.
    virtual const RenderTexture* Screen() const { return nullptr; }
    // Null without a window.
    virtual SDL_Window* Window() const { return nullptr; }

protected:
    GraphicsContext(int width, int height);
    virtual void UpdateSize() {}
    // Between these two all drawing goes to this context, which must be the thread's current one.
    void StartDevice();
    void StopDevice();

    int _width;
    int _height;

private:
    std::unique_ptr<GraphicsDevice> _device;
};

}
