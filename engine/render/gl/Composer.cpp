/*
 * Builds one composite program for each sequence of effects and sets its values for the frame.
 * Find writes the effects' texts and the calls to them into the shader's source, and keeps the
 * program by the effects' paths. Use runs it in each frame; Prepare and Check go through the same
 * Find, so what they compile is ready for Use.
 */
#include "engine/render/gl/Composer.h"

#include "engine/core/log/Log.h"
#include "engine/render/Material.h"
#include "engine/render/PictureShader.h"
#include "engine/render/gl/shaders/Shaders.h"

namespace eng {

// All effects go into one program. Each gets names of its own: "effect" and "_Power" become "effect1" and
// "_Power1".
static std::string Numbered(const std::string& text, const std::string& number) {
    auto isPart = [](char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; };
    std::string result;
    for (size_t at = 0; at < text.size();) {
        size_t end = at;
        while (end < text.size() && isPart(text[end])) ++end;
        // A character that can't be in a name is copied by itself; the least length of 1 also
        // keeps the loop moving.
        std::string word = text.substr(at, std::max<size_t>(end - at, 1));
        at += word.size();
        result += word;
        // Whole words are compared, so "effects" and a lone "_" stay as they are.
        if (word == "effect" || (word.size() > 1 && word[0] == '_')) result += number;
    }
    return result;
}

// The compiler names texts by number: "2:14(5): error ..." is line 14 of the second effect.
static std::string WithFiles(std::string fault, const std::vector<Frame::PictureEffect>& effects) {
    for (size_t i = 0; i < effects.size(); ++i) {
        size_t at = fault.find(Format("{0}:", i + 1));
        if (effects[i].Look->Effect && at != fault.npos)
            return Format("{0}.glsl:{1}", effects[i].Look->Effect->AssetPath, fault.substr(at + 2));
    }
    return fault;
}

GlProgram& Composer::Find(const Effects& effects) {
    // Strengths are not in the key, so fading an effect compiles nothing. The order of the paths
    // counts, because effects are applied in turn.
    std::string key;
    for (auto& effect : effects)
        if (effect.Look->Effect) key += effect.Look->Effect->AssetPath + " ";
    if (auto known = _programs.find(key); known != _programs.end()) return known->second;
    std::string functions, calls;
    for (size_t i = 0; i < effects.size(); ++i) {
        const PictureShader* shader = effects[i].Look->Effect.Get();
        if (!shader) continue;
        // Use counts the same list from 0 to build the names of the uniforms. The #line numbers
        // are one higher, since 0 stands for the main text.
        std::string number = std::to_string(i);
        functions += Format("#line 1 {0}\n{1}\n", i + 1, Numbered(shader->Text, number));
        functions += "uniform float uShown" + number + ";\n";
        // Each call takes the colour that the one before it returned. For the second effect it is:
        // if (uShown1 > 0.0) c = effect1(c, vUv);
        calls += Format("if (uShown{0} > 0.0) c = effect{0}(c, vUv); ", number);
    }
    try {
        _programs[key] =
            _maker.Make(shaders::kScreenVertex, shaders::kCompositeFragment,
                        "#define GRADES\n#define APPLY_EFFECTS " + calls + "\n" + functions + "#line 1 0\n");
    } catch (const std::exception& error) {  // the picture is shown without effects
        LogError("{0}", WithFiles(error.what(), effects));
        // Kept under the same key, so faulty effects are compiled and logged once and not in each
        // frame.
        _programs[key] = _maker.Make(shaders::kScreenVertex, shaders::kCompositeFragment,
                                     "#define GRADES\n#define APPLY_EFFECTS\n");
    }
    return _programs[key];
}

void Composer::Check(const Ref<PictureShader>& shader) {
    Material look;
    look.Effect = shader;
    // Errors are logged while compiling, so a shader whose program is already known logs nothing
    // here.
    Find({{&look, 1}});
}

static bool ShowsEffects(const Frame& frame) {
    return std::any_of(frame.Effects.begin(), frame.Effects.end(), [](auto& e) { return e.Strength > 0; });
}

void Composer::Prepare(const Frame& frame, const std::function<void()>& fill) {
    // When an effect is visible, Use needs the program in this frame anyway.
    if (frame.Effects.empty() || ShowsEffects(frame)) return;
    size_t known = _programs.size();
    GlProgram& program = Find(frame.Effects);
    // The map grows only when Find has just made the program; a known one needs no further fill.
    if (_programs.size() == known) return;
    program.Use();
    fill();
}

void Composer::Use(const Frame& frame) {
    static const Effects none;
    // While every strength is 0, the program without effects is used, which spares the checks for
    // each pixel.
    const Effects& effects = ShowsEffects(frame) ? frame.Effects : none;
    GlProgram& program = Find(effects);
    program.Use();
    const Post& post = frame.Grading;
    Colour edge = post.VignetteColour;
    glUniform4f(program.Uniform("uVignette"), edge.r, edge.g, edge.b, post.Vignette);
    glUniform3f(program.Uniform("uGrade"), post.Grey, post.Contrast, post.Saturation);
    for (size_t i = 0; i < effects.size(); ++i) {
        std::string number = std::to_string(i);
        auto set = [&](const std::string& name, Colour value) {
            program.SetValue((name + number).c_str(), &value.r);
        };
        // uShown decides whether the effect is called at all; _Strength is there for the effect's
        // own text to read.
        for (const char* name : {"uShown", "_Strength"}) set(name, {effects[i].Strength, 0, 0, 0});
        for (auto& [name, value] : effects[i].Look->EffectValues()) set(name, value);
    }
}

}  // namespace eng
