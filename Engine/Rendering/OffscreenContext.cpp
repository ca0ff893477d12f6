/*
 * Opens an OpenGL 3.3 core context that has no window and draws into a render texture instead. The
 * constructor goes from display to context to texture to device, and each step needs the one
 * before. A failure on the way releases what exists and throws.
 */
#include <epoxy/egl.h>
#include <epoxy/gl.h>
#include <fmt/format.h>

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/RenderTexture.h"

namespace Nimb::Engine {

namespace {

// Needs neither a display server nor a graphics card: the surfaceless platform falls back to software. It stays open
// until the process ends, since loading the driver again for each context takes long.
EGLDisplay OpenDisplay() {
    const EGLDisplay display = eglGetPlatformDisplayEXT(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
    return display && eglInitialize(display, nullptr, nullptr) ? display : nullptr;
}

class OffscreenContext final : public GraphicsContext {
public:
    OffscreenContext(int width, int height) : GraphicsContext(width, height) {
        // Opened once and shared by later contexts; a failed attempt is remembered too.
        static const EGLDisplay display = OpenDisplay();
        _display = display;
        if (!_display) Fail("there is no display");
        // EGL would otherwise create an OpenGL ES context.
        eglBindAPI(EGL_OPENGL_API);
        const EGLint version[] = {
            EGL_CONTEXT_MAJOR_VERSION,           3,       EGL_CONTEXT_MINOR_VERSION, 3, EGL_CONTEXT_OPENGL_PROFILE_MASK,
            EGL_CONTEXT_OPENGL_CORE_PROFILE_BIT, EGL_NONE};
        _context = eglCreateContext(_display, ChooseConfig(), EGL_NO_CONTEXT, version);
        // Made current without a surface, so there is no default framebuffer to draw into and
        // Screen() has to supply the target.
        if (!_context || !eglMakeCurrent(_display, EGL_NO_SURFACE, EGL_NO_SURFACE, _context)) {
            Fail("no context can be made");
        }
        _screen = MakeOwned<RenderTexture>(RenderTextureDescription{width, height, 24});
        StartDevice();
    }
    ~OffscreenContext() override { Close(); }

    void Present() override { glFlush(); }
    const RenderTexture* Screen() const override { return _screen.get(); }

private:
    EGLConfig ChooseConfig() {
        const EGLint wishes[] = {EGL_SURFACE_TYPE, EGL_PBUFFER_BIT, EGL_RENDERABLE_TYPE, EGL_OPENGL_BIT, EGL_NONE};
        EGLConfig config = nullptr;
        EGLint count = 0;
        // The call also succeeds when nothing matches, hence the look at the count.
        if (!eglChooseConfig(_display, wishes, &config, 1, &count) || count == 0) Fail("no pixel format fits");
        return config;
    }
    // The texture and the device go first, while the context is still current. The display stays
    // open, as other contexts may share it. Either handle can still be null when Fail calls this.
    void Close() {
        _screen.reset();
        StopDevice();
        if (!_display) return;
        eglMakeCurrent(_display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
        if (_context) eglDestroyContext(_display, _context);
    }
    [[noreturn]] void Fail(const char* reason) {
        // A constructor that throws never reaches the destructor, so the cleaning up happens here.
        Close();
        throw NotSupportedException(fmt::format("OpenGL 3.3 cannot draw into memory: {}.", reason));
    }

    EGLDisplay _display = nullptr;
    EGLContext _context = nullptr;
    Owned<RenderTexture> _screen;
};

}

std::unique_ptr<GraphicsContext> GraphicsContext::OpenOffscreen(int width, int height) {
    return std::make_unique<OffscreenContext>(width, height);
}

}
