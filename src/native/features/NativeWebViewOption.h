#pragma once
// One option of a request to the web view: a callback, or how the page behaves. A value.

#include "engine/base/Callback.h"
#include "engine/base/Value.h"

#include <string>

class NativeWebViewOption {
public:
    enum class eType { CloseCallback, TimeoutCallback, PageLoadedCallback, Javascript, IsScrollable, IsZoomable };

    NativeWebViewOption(eType type, Engine::Value value) : m_Type(type), m_Value(std::move(value)) {}

    static NativeWebViewOption OnClose(Engine::Callback<> action) { return {eType::CloseCallback, action}; }
    static NativeWebViewOption OnTimeout(Engine::Callback<> action) { return {eType::TimeoutCallback, action}; }
    static NativeWebViewOption OnPageLoad(Engine::Callback<> action) { return {eType::PageLoadedCallback, action}; }
    static NativeWebViewOption Javascript(std::string source) { return {eType::Javascript, std::move(source)}; }
    static NativeWebViewOption SetScrollable(bool isScrollable) { return {eType::IsScrollable, isScrollable}; }
    static NativeWebViewOption SetZoomable(bool isZoomable) { return {eType::IsZoomable, isZoomable}; }

    eType OptionType() const { return m_Type; }
    const Engine::Value& OptionValue() const { return m_Value; }
    operator eType() const { return m_Type; }

    // As a callback, a text or a bool; the text "true" passes for one. Throws std::invalid_argument for what can't.
    template <class T>
    T OptionAs() const;

private:
    eType m_Type;
    Engine::Value m_Value;
};

template <>
Engine::Callback<> NativeWebViewOption::OptionAs() const;
template <>
std::string NativeWebViewOption::OptionAs() const;
template <>
bool NativeWebViewOption::OptionAs() const;
