#include "Engine/Input/InputMethod.h"

#include <ibus.h>

#include <cstdlib>
#include <string_view>
#include <utility>

#include "Engine/Input/InputEvents.h"

// Last, since they bring macros along.
#include <SDL.h>
#include <SDL_syswm.h>
#include <X11/Xutil.h>
#undef None

namespace Nimb::Engine {

namespace {

// A game that waits longer seems dead.
constexpr int longestAnswerMilliseconds = 500;
// An input method that hangs costs one such wait in this time.
constexpr gint64 timeBetweenConnections = 5 * G_TIME_SPAN_SECOND;

bool isHidden = false;
bool isRestartWanted = false;

// As SDL chooses. Wayland hands over text by itself, and a second input method would only disturb it.
bool IsForX11() {
    const char* driver = std::getenv("SDL_VIDEODRIVER");
    return std::getenv("DISPLAY") && (!driver || std::string_view(driver) == "x11");
}

// Fcitx leaves an empty one behind when it ends.
bool HasAddress() {
    const char* address = ibus_get_address();
    return address && *address;
}

// Its old version speaks with SDL alone. All others speak as ibus does, and may also be started later.
bool IsFcitxWanted() {
    const auto has = [](const char* name, const char* word) {
        const char* value = std::getenv(name);
        return value && std::string_view(value).find(word) != std::string_view::npos;
    };
    return has("SDL_IM_MODULE", "fcitx") || has("XMODIFIERS", "@im=fcitx");
}

std::optional<std::string> Exchange(const char* name, const std::optional<std::string>& value) {
    const char* former = std::getenv(name);
    std::optional<std::string> result;
    if (former) result = former;
    value ? setenv(name, value->c_str(), 1) : unsetenv(name);
    return result;
}

void Show(std::string text, InputMethod::Composition& composition) {
    if (text.empty() && !composition.Text.empty()) composition.TakenBack = composition.Text;
    composition.Text = std::move(text);
    Input::Post(CompositionEvent{composition.Text});
}
void Compose(IBusInputContext*, IBusText* text, guint, gboolean isShown, guint, InputMethod::Composition* composition) {
    Show(isShown ? ibus_text_get_text(text) : "", *composition);
}
void EndComposition(IBusInputContext*, InputMethod::Composition* composition) { Show("", *composition); }
void TakeText(IBusInputContext*, IBusText* text, InputMethod::Composition* composition) {
    *composition = {};
    Input::Post(TextEvent{ibus_text_get_text(text)});
}
void TakeBack(IBusInputContext*, guint, guint, guint, bool* isKeyKept) { *isKeyKept = false; }

}

InputMethod::HiddenFromWindow::HiddenFromWindow() {
    isHidden = IsForX11() && (HasAddress() || !IsFcitxWanted());
    if (!isHidden) return;
    // SDL then asks ibus alone, and reads in this file where that is.
    _module = Exchange("SDL_IM_MODULE", "ibus");
    _address = Exchange("IBUS_ADDRESS", "/dev/null");
}
InputMethod::HiddenFromWindow::~HiddenFromWindow() {
    if (!isHidden) return;
    Exchange("SDL_IM_MODULE", _module);
    Exchange("IBUS_ADDRESS", _address);
}

void InputMethod::Restart() { isRestartWanted = true; }
bool InputMethod::TakeRestart() { return std::exchange(isRestartWanted, false); }

void InputMethod::BeginText() {
    if (!isHidden) return;
    SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);
    // One that has ended since the last text gives no answer.
    if (_context) Ask("FocusIn");
}

void InputMethod::EndText() {
    SDL_EventState(SDL_SYSWMEVENT, SDL_DISABLE);
    _isKeyKept = false;
    _composition = {};
    if (!_context) return;
    ibus_input_context_focus_out(_context);
    // What it forgets stays in its field, and must not come again.
    g_signal_handlers_block_matched(_context, G_SIGNAL_MATCH_DATA, 0, 0, nullptr, nullptr, &_composition);
    WaitForText();
    if (!_context) return;
    g_signal_handlers_unblock_matched(_context, G_SIGNAL_MATCH_DATA, 0, 0, nullptr, nullptr, &_composition);
}

void InputMethod::Connect() {
    const gint64 now = g_get_monotonic_time();
    if (now < _nextConnection) return;
    _nextConnection = now + timeBetweenConnections;
    Disconnect();
    if (!HasAddress()) return;
    ibus_init();
    _bus = ibus_bus_new_async();
    g_signal_connect(_bus, "connected", G_CALLBACK(&AskForContext), this);
    g_signal_connect(_bus, "disconnected", G_CALLBACK(&TakeLeave), this);
}

void InputMethod::AskForContext(IBusBus* bus, InputMethod* method) {
    g_dbus_connection_call(ibus_bus_get_connection(bus), IBUS_SERVICE_IBUS, IBUS_PATH_IBUS, IBUS_INTERFACE_IBUS,
                           "CreateInputContext", g_variant_new("(s)", "Lumaret"), G_VARIANT_TYPE("(o)"),
                           G_DBUS_CALL_FLAGS_NO_AUTO_START, -1, nullptr, &TakeContext, method);
}

void InputMethod::TakeContext(GObject* source, GAsyncResult* result, void* method) {
    GDBusConnection* connection = G_DBUS_CONNECTION(source);
    GVariant* answer = g_dbus_connection_call_finish(connection, result, nullptr);
    if (!answer) return;
    const char* path = nullptr;
    g_variant_get(answer, "(&o)", &path);
    auto& self = *static_cast<InputMethod*>(method);
    // It may have answered when it was given up already.
    if (self._bus && ibus_bus_get_connection(self._bus) == connection) self.Enter(path);
    g_variant_unref(answer);
}

void InputMethod::TakeLeave(IBusBus*, InputMethod* method) { method->KeepLostComposition(); }

void InputMethod::Enter(const char* path) {
    _context = ibus_input_context_new(path, ibus_bus_get_connection(_bus), nullptr, nullptr);
    if (!_context) return;
    g_signal_connect(_context, "update-preedit-text-with-mode", G_CALLBACK(&Compose), &_composition);
    g_signal_connect(_context, "hide-preedit-text", G_CALLBACK(&EndComposition), &_composition);
    g_signal_connect(_context, "commit-text", G_CALLBACK(&TakeText), &_composition);
    g_signal_connect(_context, "forward-key-event", G_CALLBACK(&TakeBack), &_isKeyKept);
    g_dbus_proxy_set_default_timeout(G_DBUS_PROXY(_context), longestAnswerMilliseconds);
    ibus_input_context_set_client_commit_preedit(_context, TRUE);
    ibus_input_context_set_capabilities(_context, IBUS_CAP_PREEDIT_TEXT | IBUS_CAP_FOCUS);
    if (SDL_IsTextInputActive()) ibus_input_context_focus_in(_context);
}

void InputMethod::Disconnect() {
    if (_context) ibus_proxy_destroy(IBUS_PROXY(_context));
    g_clear_object(&_context);
    if (_bus) ibus_object_destroy(IBUS_OBJECT(_bus));
    g_clear_object(&_bus);
}

bool InputMethod::Ask(const char* question, GVariant* details) {
    GVariant* answer =
        g_dbus_proxy_call_sync(G_DBUS_PROXY(_context), question, details, G_DBUS_CALL_FLAGS_NONE, -1, nullptr, nullptr);
    if (!answer) {
        KeepLostComposition();
        Disconnect();
        return false;
    }
    gboolean isYes = FALSE;
    if (g_variant_is_of_type(answer, G_VARIANT_TYPE("(b)"))) g_variant_get(answer, "(b)", &isYes);
    g_variant_unref(answer);
    return isYes;
}

void InputMethod::SetArea(SDL_Window& window, const SDL_Rect& area) {
    if (!_context) return;
    int x = 0;
    int y = 0;
    SDL_GetWindowPosition(&window, &x, &y);
    ibus_input_context_set_cursor_location(_context, x + area.x, y + area.y, area.w, area.h);
}

bool InputMethod::Takes(const SDL_Event& event) {
    // What SDL makes of a key follows the key itself.
    if (event.type == SDL_KEYDOWN || event.type == SDL_TEXTINPUT) return _isKeyKept;
    if (!_context || event.type != SDL_SYSWMEVENT || event.syswm.msg->subsystem != SDL_SYSWM_X11) return false;
    XEvent cause = event.syswm.msg->msg.x11.event;
    if (cause.type == FocusOut) {
        // As soon as somebody types elsewhere, it is dropped.
        KeepComposition();
        ibus_input_context_reset(_context);
    }
    if (cause.type != KeyPress && cause.type != KeyRelease) return false;
    KeySym symbol = 0;
    XLookupString(&cause.xkey, nullptr, 0, &symbol, nullptr);
    const guint state = cause.xkey.state | (cause.type == KeyRelease ? IBUS_RELEASE_MASK : 0);
    // A letter that X has made of several keys has no key of its own.
    const guint code = cause.xkey.keycode;
    const guint key = static_cast<guint>(symbol);
    _isKeyKept = code != 0 && Ask("ProcessKeyEvent", g_variant_new("(uuu)", key, code - 8, state));
    // All that it says of the key is there by now, also that it gives it back.
    PostText();
    if (cause.type == KeyPress && !_isKeyKept && !_composition.Text.empty()) WaitForText();
    _composition.TakenBack.clear();
    return false;
}

// Fcitx answers before it hands over the syllable that a key ends. The next answer comes behind it.
void InputMethod::WaitForText() {
    Ask("org.freedesktop.DBus.Peer.Ping");
    PostText();
}

void InputMethod::PostText() {
    // Once before the first text, which then begins at once.
    if (isHidden && !_context && (_nextConnection == 0 || SDL_IsTextInputActive())) Connect();
    while (_bus && g_main_context_iteration(nullptr, FALSE)) continue;
}

void InputMethod::KeepComposition() {
    if (!_composition.Text.empty()) Input::Post(TextEvent{std::exchange(_composition, {}).Text});
}

void InputMethod::KeepLostComposition() {
    if (_composition.Text.empty()) _composition.Text = _composition.TakenBack;
    KeepComposition();
}

}
