/*
 * Opens a window with an OpenGL 3.3 core context for the graphics device to draw in. The
 * constructor starts video, opens the window, with smooth edges if it can, takes over the real
 * size in pixels and then starts the device; closing goes the other way round. A failure to open
 * cleans up and raises an error with SDL's reason.
 */
#include <SDL.h>
#include <epoxy/gl.h>
#include <fmt/format.h>

#include <algorithm>
#include <cstring>
#include <string_view>
#include <utility>

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/Quality.h"

namespace Nimb::Engine {

namespace {

// SDL reads these when a window and its context are created, so they have to be set before, and
// another number of samples needs a new window.
void SetAttributes(int samples) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
}

// Needs a current context, which SDL_GL_CreateContext leaves behind. The names belong to renderers
// that draw on the processor.
bool HasGraphicsCard() {
    const std::string_view renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    const std::string_view software[] = {"llvmpipe", "softpipe", "SwiftShader"};
    return std::ranges::none_of(software, [&](std::string_view name) { return renderer.find(name) != renderer.npos; });
}

class WindowContext final : public GraphicsContext {
public:
    WindowContext(const std::string& title, int width, int height) : GraphicsContext(width, height) {
        // Without a display, others would let the game run where nobody sees it.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland");
        // A village that is left open must not keep the computer from locking its screen and going to sleep.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail();
        // Some displays have no smooth edges to offer.
        if (!Open(title, Quality().AntiAliasing()) && !Open(title, 0)) Fail();
        // Without a graphics card the processor would have to smooth the edges, so the setting is
        // switched off and the window opened again without samples.
        if (Quality().HasSmoothEdges && !HasGraphicsCard()) {
            Quality().HasSmoothEdges = false;
            CloseWindow();
            if (!Open(title, 0)) Fail();
        }
        SDL_GL_SetSwapInterval(1);
        // Comes after the last Open, which still needs the requested size. On dense displays the
        // drawable area is larger: a window of 800 by 600 at double scale has 1600 by 1200 pixels.
        UpdateSize();
        StartDevice();
    }
    ~WindowContext() override { Close(); }

    void Present() override { SDL_GL_SwapWindow(_window); }
    void BringToFront() override {
        // This makes windows small that fill the screen.
        if ((SDL_GetWindowFlags(_window) & SDL_WINDOW_MINIMIZED) != 0) SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }
    void SetIcon(const Image& icon) override {
        SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, icon.Width, icon.Height, 32, SDL_PIXELFORMAT_RGBA32);
        if (!surface) return;
        // Its rows begin at the top.
        auto* row = static_cast<std::uint8_t*>(surface->pixels);
        // The image begins at the bottom, so its last row is copied first. The pitch may be larger
        // than a row of pixels.
        for (int y = icon.Height - 1; y >= 0; --y, row += surface->pitch) {
            const Color32* pixels = &icon.Pixels[static_cast<std::size_t>(y) * static_cast<std::size_t>(icon.Width)];
            std::memcpy(row, pixels, static_cast<std::size_t>(icon.Width) * sizeof(Color32));
        }
        SDL_SetWindowIcon(_window, surface);
        SDL_FreeSurface(surface);
    }
    SDL_Window* Window() const override { return _window; }

private:
    bool Open(const std::string& title, int samples) {
        SetAttributes(samples);
        _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, _width, _height,
                                   SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
        _context = _window ? SDL_GL_CreateContext(_window) : nullptr;
        // A window without a context is destroyed again, so _window is null when Open is tried
        // once more.
        if (!_context && _window) SDL_DestroyWindow(std::exchange(_window, nullptr));
        return _context != nullptr;
    }
    void UpdateSize() override { SDL_GL_GetDrawableSize(_window, &_width, &_height); }
    void Close() {
        // The device stops while its context still exists. When Fail comes here, the device has
        // not been started yet.
        StopDevice();
        CloseWindow();
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    void CloseWindow() {
        if (SDL_GLContext context = std::exchange(_context, nullptr)) SDL_GL_DeleteContext(context);
        if (SDL_Window* window = std::exchange(_window, nullptr)) SDL_DestroyWindow(window);
    }
    [[noreturn]] void Fail() {
        // Kept before closing, which may replace SDL's message. Closing happens here because the
        // destructor does not run when the constructor throws.
        const std::string reason = SDL_GetError();
        Close();
        throw NotSupportedException(fmt::format("No window with OpenGL 3.3 can be opened: {}", reason));
    }

    SDL_Window* _window = nullptr;
    SDL_GLContext _context = nullptr;
};

}

std::unique_ptr<GraphicsContext> GraphicsContext::OpenWindow(const std::string& title, int width, int height) {
    return std::make_unique<WindowContext>(title, width, height);
}

}
