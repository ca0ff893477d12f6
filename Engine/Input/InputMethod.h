#pragma once

#include <cstdint>
#include <optional>
#include <string>

struct _GAsyncResult;
struct _GObject;
struct _GVariant;
struct _IBusBus;
struct _IBusInputContext;
struct SDL_Rect;
struct SDL_Window;
union SDL_Event;

namespace Nimb::Engine {

// Makes text of keys while the player types, as Korean needs it. SDL can do so as well, but loses the keys that an
// input method gives back, such as the space behind a syllable.
class InputMethod {
public:
    // The window has to open while this lives, or SDL takes the keys first.
    class HiddenFromWindow {
    public:
        HiddenFromWindow();
        ~HiddenFromWindow();

    private:
        // What the environment said before, which also counts for the programs that the game starts.
        std::optional<std::string> _module;
        std::optional<std::string> _address;
    };

    struct Composition {
        std::string Text = {};
        // Since the last key. One that ends in good order does so with what it would never hand over any more.
        std::string TakenBack = {};
    };

    // What is being composed stays where it is, and the input method forgets it.
    static void Restart();
    static bool TakeRestart();

    InputMethod() = default;
    ~InputMethod() { Disconnect(); }
    InputMethod(const InputMethod&) = delete;
    InputMethod& operator=(const InputMethod&) = delete;

    // It stays connected between the texts, since some forget with the connection that the player types Korean.
    void BeginText();
    void EndText();
    // Suggestions appear beside this area of the window.
    void SetArea(SDL_Window& window, const SDL_Rect& area);
    // Whether the event belongs to a key that it has kept.
    bool Takes(const SDL_Event& event);
    // After the events, since text may also come without a key.
    void PostText();

private:
    // Nobody waits for it: until it answers, the player types without it.
    void Connect();
    static void AskForContext(_IBusBus* bus, InputMethod* method);
    static void TakeContext(_GObject* connection, _GAsyncResult* answer, void* method);
    static void TakeLeave(_IBusBus* bus, InputMethod* method);
    void Enter(const char* path);
    void Disconnect();
    void WaitForText();
    // Whether the answer is yes. Whoever gives none has ended or hangs, and is left.
    bool Ask(const char* question, _GVariant* details = nullptr);
    // What is being composed stays, even if the input method forgets it.
    void KeepComposition();
    void KeepLostComposition();

    _IBusBus* _bus = nullptr;
    _IBusInputContext* _context = nullptr;
    // In microseconds, as its library counts.
    std::int64_t _nextConnection = 0;
    Composition _composition;
    bool _isKeyKept = false;
};

}
