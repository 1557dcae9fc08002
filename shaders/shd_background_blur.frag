// A whole layer behind the road, smeared sideways by speed (u_intensity 0..1).
uniform float u_intensity;

vec4 shaded() {
    float pixel = 1.0 / float(textureSize(u_texture, 0).x);
    vec4 sum = vec4(0.0);
    for (int i = -4; i <= 4; i++) {
        float x = v_uv.x + float(i) * 3.0 * u_intensity * pixel;
        sum += color_at(vec2(clamp(x, u_uvBounds.x, u_uvBounds.z), v_uv.y));
    }
    return sum / 9.0;
}
