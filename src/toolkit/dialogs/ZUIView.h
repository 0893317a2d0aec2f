#pragma once
// The base of every screen that is built with the toolkit. It hands its style to all below it, and takes fingers and
// keys only while it is open and on top.

#include "core/extensions/ValueConversion.h"
#include "shell/flow/View.h"
#include "toolkit/widgets/styles/IZUIStylable.h"

class ZUICanvas;
class ZUIEventSystem;

class ZUIView : public View {
public:
    static void Describe(Engine::Class<ZUIView>& type);
    static constexpr const char* DEFAULT_STYLE_RESOURCE_PATH = "UI/Styles/DefaultStyle";
    struct FlowParameterKeys {
        static constexpr const char* STYLE = "STYLE"; // a style, or its path
    };

    // For whatever is no style: the game's own. None only if that is missing too.
    static ZUIStylePointer ParseStyleResource(const Engine::Value& value);
    // Also for what is switched off. None is ignored.
    void SetStyle(const ZUIStylePointer& style);

    // False, 0 or empty for a key without a value; a value of another type raises what a failed cast does.
    // Every change of the view's state brings other parameters: read them when it is loaded.
    template <class T>
    T GetParameterValue(std::string_view key) const {
        const Engine::Value value = GetParameter(key);
        if (!value.IsNone() && !value.Is<T>()) ValueConversion::FailCast();
        return value.Or(T());
    }

    void OnViewLoaded(const Parameters& parameters) override;

protected:
    void OnCreated() override;
    void OnViewOpened() override;
    void OnFocusGain() override;
    void OnFocusLost() override;

    // None is ignored.
    static void SetCanvasTouchable(ZUICanvas* canvas, bool isTouchable);
    static void SetEventSystemActive(ZUIEventSystem* eventSystem, bool isActive);

    ZUIStylePointer m_Style; // from when it is loaded
    Engine::Ref<ZUICanvas> m_Canvas;
    Engine::Ref<ZUIEventSystem> m_EventSystem;

private:
    void SetInputActive(bool isActive);
};
